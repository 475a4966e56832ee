import { Pipe, type PipeTransform } from '@angular/core';

/**
 * Names as they are written, whatever keys somebody was on: "ADA" and "ada" are Ada. Capitals inside a name that has
 * small letters stay, so that McAllan keeps his.
 */
@Pipe({ name: 'titleCase' })
export class TitleCase implements PipeTransform {
  transform(name: string | null | undefined): string {
    const shown = name ?? '';
    const words = shown === shown.toUpperCase() ? shown.toLowerCase() : shown;
    return words.replace(/(^|[^\p{L}\p{M}\p{N}'’])\p{Ll}/gu, (start) => start.toUpperCase());
  }
}
