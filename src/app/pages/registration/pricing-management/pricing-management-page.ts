/*
 * Holds the plans for leagues and academies and loads their feature lists from two JSON files. The
 * plans are constants, available at once; the features start empty and arrive in their own
 * signals. `toggle` opens and closes the features of a level.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, signal, type WritableSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import { fieldsOf } from '../../../records/given';
import { request } from '../../../services/request';
import { ACADEMY_PLANS, LEAGUE_PLANS, type PlanLevel, type PricingPlansRecord } from './plans';

/** The prices and features of the plans. */
@Component({
  selector: 'app-pricing-management-page',
  imports: [IonButton, IonIcon, NgTemplateOutlet, PageHeader, Slide, SwipedTabs],
  templateUrl: './pricing-management-page.html',
  styleUrl: './pricing-management-page.css',
})
export class PricingManagementPage {
  protected readonly icons = { chevronDown, chevronUp };
  protected readonly leaguePlans = LEAGUE_PLANS;
  protected readonly academyPlans = ACADEMY_PLANS;
  protected readonly leagueData = signal<PricingPlansRecord>({});
  protected readonly academyData = signal<PricingPlansRecord>({});
  /** The levels whose features are shown, in both tabs. */
  protected readonly open = signal<ReadonlySet<PlanLevel>>(new Set());

  /**
   * The two reads run side by side, so neither tab waits for the other.
   */
  constructor() {
    void read('league', this.leagueData);
    void read('academy', this.academyData);
  }

  protected toggle(level: PlanLevel, card: HTMLElement) {
    // A signal compares by identity, so a changed set has to be a new one; altering the old set in
    // place wouldn't update the view.
    const open = new Set(this.open());
    // `delete` returns true if the level was in the set, which means that this tap closes it.
    const closes = open.delete(level);
    if (!closes) open.add(level);
    this.open.set(open);
    // When a long card closes, the page scrolls back to its head.
    if (closes && card.getBoundingClientRect().top < 0) card.scrollIntoView();
  }
}

/**
 * Gets the signal to fill as a parameter, so one function serves both tabs.
 */
async function read(kind: 'league' | 'academy', into: WritableSignal<PricingPlansRecord>) {
  into.set(fieldsOf(await request(`assets/data/pricing-${kind}.json`).read<PricingPlansRecord>()));
}
