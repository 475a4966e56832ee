import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Picture } from '../../../components/picture';
import { nameOf } from '../../../records/players';
import type { Id } from '../../../records/replies';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';

@Component({
  selector: 'app-scorecard-mvp-page',
  imports: [IonContent, PageHeader, Picture, StatusCard],
  template: `
    <ion-header heading="MVP" />
    <ion-content>
      <app-status-card [load]="performers" />
      @if (mvpDetails().length) {
        <h2>Top 5 Performers Of The Match</h2>
        @for (player of mvpDetails(); track player.playerId) {
          <article class="card">
            <div>
              <app-picture [path]="player.profilePicURL" alt="" />
              <h3>{{ nameOf(player) }}</h3>
            </div>
            <dl>
              <dt>Wickets:</dt>
              <dd class="figures">{{ player.wickets }}</dd>
              <dt>Catches:</dt>
              <dd class="figures">{{ player.catches }}</dd>
              <dt>Runs Given:</dt>
              <dd class="figures">{{ player.runsGiven }}</dd>
              <dt>Runs Scored:</dt>
              <dd class="figures">{{ player.runsScored }}</dd>
              <dt>Total Points:</dt>
              <dd class="figures">{{ player.totalPoints }}</dd>
            </dl>
          </article>
        }
      }
    </ion-content>
  `,
  styles: `
    h2 {
      margin: 16px var(--gap) 0;
    }
    article {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 8rem), 1fr));
      align-items: center;
      gap: var(--gap);
      padding: var(--gap);
    }
    div {
      text-align: center;
    }
    app-picture {
      width: 88px;
      height: 88px;
      margin: 0 auto 8px;
      border-radius: 50%;
    }
    h3 {
      font-size: 1rem;
      overflow-wrap: anywhere;
    }
    dl {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 4px 8px;
    }
    dt {
      color: var(--quiet);
    }
    dd:last-child {
      font-weight: 700;
    }
  `,
})
export class ScorecardMvpPage {
  protected readonly nameOf = nameOf;
  readonly matchId = input.required<Id>();

  private readonly match = inject(MatchProvider);
  protected readonly performers = new Load(() => this.match.getManOfTheMatchInfo(this.matchId()));
  protected readonly mvpDetails = computed(() => this.performers.value()?.slice(0, 5) ?? []);

  /** The service answers a failure with an empty list too, so the tab asks again each time it is opened. */
  ionViewWillEnter(): void {
    if (!this.performers.value()) void this.performers.run();
  }
}
