/*
 * Lists the news stories as cards and pushes NewsInfoPage with the id of the tapped one. The cards
 * shorten the texts; the details page doesn't reuse the story from here but requests it by its id.
 * The same load serves the first display and each pull to refresh.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../../components/loading/pull-down';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { StoryCard } from '../../../components/story/story-card';
import { Pages } from '../../../navigation/pages';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

@Component({
  selector: 'app-news-page',
  imports: [IonContent, PageHeader, PullDown, StatusCard, StoryCard],
  template: `
    <ion-header heading="News" />
    <ion-content>
      <ion-refresher [load]="pulled" />
      <app-status-card [load]="news" />
      @for (story of news.value(); track story.newsId) {
        <app-story-card
          [image]="story.image"
          [noImage]="undefined"
          [heading]="story.title"
          [text]="story.news"
          [headingLength]="35"
          [textLength]="115"
          (open)="pages.push('NewsInfoPage', { newsId: story.newsId })"
        />
      }
    </ion-content>
  `,
})
export class NewsPage {
  protected readonly pages = inject(Pages);
  private readonly match = inject(MatchProvider);

  /**
   * Called with no id, getNews delivers the list that the cards are drawn from. The second
   * argument is the text for a load that fails.
   */
  protected readonly news = new Load(
    () => this.match.getNews(),
    'we are unable to load the News List, please try again',
  ).follow();
  /** Removes the old list at once. Most pages keep it until the reply comes: their refresher has the load itself. */
  protected readonly pulled = { run: () => this.news.runAnew() };
}
