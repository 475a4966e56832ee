/*
 * Shows one blog in full. The service replies with a list even for a single id, so firstOf takes
 * its first entry; an empty list leaves no article, and the story isn't drawn.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Story } from '../../../components/story/story';
import type { Id } from '../../../records/ids';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { firstOf } from '../first-of';

@Component({
  selector: 'app-blog-view-page',
  imports: [IonContent, PageHeader, StatusCard, Story],
  template: `
    <ion-header [heading]="heading()" [hasDot]="false" />
    <ion-content>
      <app-status-card [load]="article" />
      @if (article.value(); as article) {
        <app-story [image]="article.image" [heading]="article.title" [text]="article.article" />
      }
    </ion-content>
  `,
})
export class BlogViewPage {
  /** The id of the blog; without it the first one is shown. */
  readonly newsId = input<Id | undefined>();
  private readonly match = inject(MatchProvider);

  protected readonly article = new Load(
    async () => firstOf(await this.match.getArticles(this.newsId())),
    'we are unable to load the News Info, please try again',
  ).follow();
  /**
   * The article's title wins as soon as there is one. Before that the heading depends on the load:
   * the general text when it has a status, and otherwise nothing.
   */
  protected readonly heading = computed(
    () => this.article.value()?.title ?? (this.article.status() ? 'Blog Details' : ''),
  );
}
