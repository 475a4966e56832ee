/*
 * Tests the form of an email address, for direct calls and as a schema rule.
 */
import { type SchemaPath, validate } from '@angular/forms/signals';

const WORD = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const EMAIL = new RegExp(String.raw`^(${WORD}(\.${WORD})*|".+")@(\[\d{1,3}(\.\d{1,3}){3}\]|([a-z\d-]+\.)+[a-z]{2,})$`);

export function isEmail(text: string): boolean {
  return EMAIL.test(text.toLowerCase());
}

/** A rule for a form's schema: `emailAddress(player.email)`. */
export function emailAddress(path: SchemaPath<string>) {
  // An empty field passes here; whether it may be empty is for `required` to say.
  validate(path, ({ value }) => (!value() || isEmail(value()) ? undefined : { kind: 'email' }));
}
