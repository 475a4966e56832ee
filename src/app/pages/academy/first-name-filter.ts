import { Pipe, type PipeTransform } from '@angular/core';

/** The people whose first name contains the text: `players() | firstNameFilter: search()`. */
@Pipe({ name: 'firstNameFilter' })
export class FirstNameFilterPipe implements PipeTransform {
  transform<Person extends { firstName?: string | null }>(people: Person[], text?: string): Person[] {
    if (!text) return people;
    const wanted = text.toLowerCase();
    return people.filter(({ firstName }) => firstName?.toLowerCase().includes(wanted));
  }
}
