/*
 * Offers the genders of a player registration, each as letter and label.
 */
import type { Choice } from '../../navigation/messages';
import type { PlayerRegistrationRecord } from '../../records/players';

export const GENDERS: Choice<PlayerRegistrationRecord['gender']>[] = [
  { value: 'M', label: 'Male' },
  { value: 'F', label: 'Female' },
];
