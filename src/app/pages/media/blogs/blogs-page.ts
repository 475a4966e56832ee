/*
 * Lists the blogs as cards with shortened texts and opens the full blog on a tap, passing
 * articleId on as newsId. One load holds the list: the status card watches it, the cards are drawn
 * from its value, and a pull on the page runs it again through pulled.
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
  selector: 'app-blogs-page',
  imports: [IonContent, PageHeader, PullDown, StatusCard, StoryCard],
  template: `
    <ion-header heading="Blogs" />
    <ion-content>
      <ion-refresher [load]="pulled" />
      <app-status-card [load]="blogs" />
      @for (article of blogs.value(); track article.articleId) {
        <app-story-card
          [image]="article.image"
          [noImage]="undefined"
          [heading]="article.title"
          [text]="article.article"
          [headingLength]="35"
          [textLength]="115"
          (open)="pages.push('BlogViewPage', { newsId: article.articleId })"
        />
      }
    </ion-content>
  `,
})
export class BlogsPage {
  protected readonly pages = inject(Pages);
  private readonly match = inject(MatchProvider);

  /**
   * Without an id the service is asked for the list; BlogViewPage calls the same method with the
   * id of one blog.
   */
  protected readonly blogs = new Load(
    () => this.match.getArticles(),
    'we are unable to load the Blogs List, please try again',
  ).follow();
  /** Removes the old list at once. Most pages keep it until the reply comes: their refresher has the load itself. */
  protected readonly pulled = { run: () => this.blogs.runAnew() };
}
