import { type SchemaPath, validate } from '@angular/forms/signals';
import { today } from '../../records/dates';

/** A rule for a form's schema: `pastDay(player.dateOfBirth)`. The date pickers of iPhones offer later days too. */
export function pastDay(path: SchemaPath<string>) {
  // A stored day may have another form, which a date field doesn't show.
  const isLater = (day: string) => /^\d{4}-/.test(day) && day > today();
  validate(path, ({ value }) => (isLater(value()) ? { kind: 'future', message: 'In the future' } : undefined));
}
