/*
 * Shows one news story in full, or none when it was opened without a usable id. The load fetches
 * the story, firstOf unpacks it from the list in the reply, and the heading follows the load.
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
  selector: 'app-news-info-page',
  imports: [IonContent, PageHeader, StatusCard, Story],
  template: `
    <ion-header [heading]="heading()" [hasDot]="false" />
    <ion-content>
      <app-status-card [load]="news" />
      @if (news.value(); as news) {
        <app-story [image]="news.image" [heading]="news.title" [text]="news.news" />
      }
    </ion-content>
  `,
})
export class NewsInfoPage {
  readonly newsId = input<Id | undefined>();
  private readonly match = inject(MatchProvider);

  /**
   * An undefined id becomes NaN and fails the comparison, as 0 does, so no request goes out; "12"
   * passes as 12. Without this check getNews could run with no id, which is how NewsPage asks for
   * the list, and the list's first story would appear.
   */
  protected readonly news = new Load(
    async () => (Number(this.newsId()) > 0 ? firstOf(await this.match.getNews(this.newsId())) : undefined),
    'we are unable to load the News Info, please try again',
  ).follow();
  protected readonly heading = computed(() => this.news.value()?.title ?? (this.news.status() ? 'News Details' : ''));
}
