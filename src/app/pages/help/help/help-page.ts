/*
 * Shows questions and answers in two lists, read from a JSON file in the assets when the page is
 * created. Until the file has arrived the record is empty, so the template has to do without
 * either list. Which questions are open is one array shared by both tabs, and each entry of the
 * page opens the first question.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, signal } from '@angular/core';
import { CollapsibleCard } from '../../../components/collapsible-card';
import { PageHeader } from '../../../components/page-header';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import { Markup } from '../../../components/text/markup';
import { fieldsOf } from '../../../records/given';
import { request } from '../../../services/request';

interface HelpEntryRecord {
  ques: string;
  ans: string;
}

interface HelpRecord {
  league?: HelpEntryRecord[];
  academy?: HelpEntryRecord[];
}

@Component({
  selector: 'app-help-page',
  imports: [CollapsibleCard, Markup, NgTemplateOutlet, PageHeader, Slide, SwipedTabs],
  templateUrl: './help-page.html',
  styleUrl: './help-page.css',
})
export class HelpPage {
  protected readonly faqData = signal<HelpRecord>({});
  /** Which questions are open, by their place in the list. Both tabs share this. */
  protected readonly panel = signal<readonly boolean[]>([]);

  constructor() {
    void request('assets/data/help.json')
      .read<HelpRecord>()
      .then((record) => this.faqData.set(fieldsOf(record)));
  }

  /**
   * Keeps the state of the questions after the first.
   */
  ionViewWillEnter() {
    this.panel.update((panel) => [true, ...panel.slice(1)]);
  }

  /** Opens one question of a list and closes the others, or closes the open one. */
  protected toggle(index: number, count: number) {
    // With [true, false, false] and a count of 3, toggling 2 gives [false, false, true], and
    // toggling it again closes all three. Places from `count` on belong only to a longer list and
    // keep their state, which is why the array never shrinks.
    const opens = !this.panel()[index];
    this.panel.update((panel) =>
      Array.from({ length: Math.max(panel.length, count) }, (_, i) =>
        i === index ? opens : !!panel[i] && !(opens && i < count),
      ),
    );
  }
}
