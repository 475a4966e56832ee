import { Pipe, type PipeTransform } from '@angular/core';
import { isNamed } from '../../records/players';

/** The people whose first name contains the text: `players() | firstNameFilter: search()`. */
@Pipe({ name: 'firstNameFilter' })
export class FirstNameFilterPipe implements PipeTransform {
  transform<Person extends { firstName?: string | null }>(people: Person[], text?: string): Person[] {
    return text ? people.filter(({ firstName }) => isNamed(firstName ?? '', text)) : people;
  }
}
