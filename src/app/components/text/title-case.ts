import { Pipe, type PipeTransform } from '@angular/core';

/** Writes "ADA" and "ada" as "Ada". Capitals inside a name that also has small letters stay, as in "McAllan". */
@Pipe({ name: 'titleCase' })
export class TitleCase implements PipeTransform {
  transform(name: string | null | undefined): string {
    const shown = name ?? '';
    const words = shown === shown.toUpperCase() ? shown.toLowerCase() : shown;
    return words.replace(/(^|[^\p{L}\p{M}\p{N}'’])\p{Ll}/gu, (start) => start.toUpperCase());
  }
}
