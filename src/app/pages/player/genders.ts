import type { PlayerRegistrationRecord } from '../../services/records/players';
import type { Choice } from '../../state/messages';

export const GENDERS: Choice<PlayerRegistrationRecord['gender']>[] = [
  { value: 'M', label: 'Male' },
  { value: 'F', label: 'Female' },
];
