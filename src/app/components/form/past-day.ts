import { type SchemaPath, validate } from '@angular/forms/signals';
import { today } from '../../records/dates';

/** A rule for a form's schema: `pastDay(player.dateOfBirth)`. The date pickers of iPhones offer later days too. */
export function pastDay(path: SchemaPath<string>) {
  validate(path, ({ value }) => (value() > today() ? { kind: 'future', message: 'In the future' } : undefined));
}
