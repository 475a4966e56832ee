/*
 * Presents one program in full: its picture, a table of facts with the fee, and its two long
 * texts. Everything is derived from the program input, so a new program redraws all of it. The
 * asWritten input switches both texts together between plain interpolation and the markup
 * component.
 */
import { LabelText } from '../../components/text/label-text';
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { type Fact, Facts } from '../../components/facts';
import { Picture } from '../../components/picture';
import { Markup } from '../../components/text/markup';
import { TitleCase } from '../../components/text/title-case';
import type { AcademyProgram } from '../../records/academy';
import { period } from '../../records/dates';
import { academyFile } from '../../services/site-files';
import { ProgramFee } from './program-fee';

@Component({
  selector: 'app-program-info',
  imports: [LabelText, Facts, Markup, Picture, ProgramFee, TitleCase],
  template: `
    <app-picture [src]="academyFile(program().coverPhotoPath)" alt="" />
    <section class="card">
      <h2 class="card-head">{{ program().name | titleCase }}</h2>
      <app-facts [rows]="facts()" />
      <app-program-fee [program]="program()" />
    </section>
    <section class="card words">
      <h3><app-label-text of="Details :" /></h3>
      @if (asWritten()) {
        <p>{{ program().details }}</p>
      } @else {
        <app-markup [text]="program().details" />
      }
      <h3><app-label-text of="Description :" /></h3>
      @if (asWritten()) {
        <p>{{ program().description }}</p>
      } @else {
        <app-markup [text]="program().description" />
      }
    </section>
  `,
  styleUrl: '../../components/text/prose.css',
  styles: `
    app-picture {
      aspect-ratio: 16 / 9;
      width: 100%;
      max-height: 50dvh;
    }
    app-program-fee {
      padding: 12px;
      border-top: 1px solid var(--rule);
    }
    .words {
      padding: 12px;
      overflow-wrap: anywhere;
    }
    h3 {
      margin-bottom: 4px;
      font-size: var(--small);
      color: var(--quiet);
    }
    :not(h3) + h3 {
      margin-top: 16px;
    }
  `,
})
export class ProgramInfo {
  readonly program = input.required<AcademyProgram>();
  /** Shows the texts with their markup as plain text, as they were typed. */
  readonly asWritten = input(false, { transform: booleanAttribute });
  /**
   * Templates see only members of the class, so the imported function needs a field here. The same
   * goes for other pages that use it.
   */
  protected readonly academyFile = academyFile;

  /**
   * The labels keep their blank before the colon, as the headings in the template do.
   */
  protected readonly facts = computed((): Fact[] => {
    const { categoryName, startDate, endDate, enrollLastDate, startTime, endTime, duration, coachName } =
      this.program();
    // The pipe's class is used directly, because the rows are built here and not in the template,
    // where the program's name gets the same treatment.
    const titleCase = new TitleCase();
    // An unknown duration is passed on as undefined, since the text would otherwise read
    // "undefined days"; 0 still gives "0 days". The row for the coach is left out altogether when
    // there is no name.
    return [
      ['Category :', titleCase.transform(categoryName)],
      ['Dates :', period(startDate, endDate)],
      ['Last Date of Enrollment :', enrollLastDate],
      ['Timings :', period(startTime, endTime)],
      ['Duration :', duration === undefined ? duration : `${duration} days`],
      ...(coachName ? [['Coach :', coachName] as const] : []),
    ];
  });
}
