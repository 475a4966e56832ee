import type { PlayerRegistrationRecord } from '../../records/players';
import type { Choice } from '../../navigation/messages';

export const GENDERS: Choice<PlayerRegistrationRecord['gender']>[] = [
  { value: 'M', label: 'Male' },
  { value: 'F', label: 'Female' },
];
