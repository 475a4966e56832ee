/*
 * Lists the whole of RELEASES, one card for each version, with the date in brackets where there is
 * one. Each note passes through asHeaded first, so the markup deals with a single shape instead of
 * two. The data is constant, and nothing is loaded or changed here.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../components/page-header';
import { LabelText } from '../../../components/text/label-text';
import { scrollsByKeys } from '../../../components/text/scrolls-by-keys';
import { readableDay } from '../../../records/dates';
import { type ReleaseNote, RELEASES } from './releases';

@Component({
  selector: 'app-whatsnew-page',
  imports: [IonContent, LabelText, PageHeader],
  template: `
    <ion-header heading="What's New" />
    <ion-content>
      @for (release of releases; track release.version) {
        <section class="card">
          <h2 class="card-head">
            <app-label-text [of]="'Version : ' + release.version" />
            @if (release.date) {
              <span class="quiet">({{ readableDay(release.date) }})</span>
            }
          </h2>
          <ul>
            @for (note of release.notes; track $index) {
              @let headed = asHeaded(note);
              <li>
                @if (headed.title) {
                  <span class="title">{{ headed.title }}</span>
                }
                {{ headed.text }}
              </li>
            }
          </ul>
        </section>
      }
    </ion-content>
  `,
  styles: `
    h2 {
      flex-wrap: wrap;
      gap: 0 12px;
    }
    .quiet {
      font-size: var(--normal);
      font-weight: 400;
    }
    ul {
      padding: 4px 12px 12px 28px;
    }
    li {
      margin-top: 8px;
    }
    li::marker {
      color: var(--brand);
    }
    .title {
      font-weight: 600;
    }
  `,
})
export class WhatsnewPage {
  /**
   * A template reaches only members of its class, so the imported function is handed on as a
   * field.
   */
  protected readonly readableDay = readableDay;
  protected readonly releases = RELEASES;

  constructor() {
    // Called here because the constructor runs in an injection context; an event handler would
    // have none.
    scrollsByKeys();
  }

  protected asHeaded(note: ReleaseNote) {
    // 'Bug fixes' becomes { title: undefined, text: 'Bug fixes' }. The title is spelled out as
    // undefined so that the template may read it on both forms.
    return typeof note === 'string' ? { title: undefined, text: note } : note;
  }
}
