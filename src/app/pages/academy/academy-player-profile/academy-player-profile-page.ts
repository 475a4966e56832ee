/*
 * Shows the signed-in user's academy record as a header and three cards of facts, with buttons for
 * changing the password and for editing. `playerInfo` loads the record, and the name, the portrait
 * and the cards all derive from it. The load, the edit page and the password dialog take their
 * club from `club()`, so they follow the same rule.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { pencil } from 'ionicons/icons';
import { type Fact, Facts } from '../../../components/facts';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { PasswordDialog } from '../../../components/password-dialog';
import { PlayerHead } from '../../../components/players/player-head';
import { openLink } from '../../../device/links';
import { Pages } from '../../../navigation/pages';
import type { AcademyUserRecord } from '../../../records/academy';
import { nameOf } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { documentFile } from '../../../services/site-files';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { readableDay } from '../../../records/dates';

/** The academy's record of the signed-in player, coach or member of staff. */
@Component({
  selector: 'app-academy-player-profile-page',
  imports: [Facts, IonButton, IonContent, IonIcon, PageHeader, PlayerHead, StatusCard],
  template: `
    <ion-header [heading]="name()" />
    <ion-content>
      <app-player-head
        class="card"
        [player]="playerInfo.value()"
        [src]="documentFile(playerInfo.value()?.profilepic_file_path)"
      />
      @if (auth.isAuthenticated()) {
        <div class="side-by-side">
          <ion-button fill="outline" (click)="changePassword()">Change password</ion-button>
          <ion-button fill="outline" (click)="updateProfile()">
            <ion-icon slot="start" [icon]="icons.pencil" aria-hidden="true" />
            Edit
          </ion-button>
        </div>
      }
      <app-status-card [load]="playerInfo" />
      @for (card of cards(); track card.name) {
        <section class="card">
          <h2 class="card-head">{{ card.name }}</h2>
          <app-facts [rows]="card.rows" />
        </section>
      }
    </ion-content>
  `,
})
export class AcademyPlayerProfilePage {
  protected readonly icons = { pencil };
  protected readonly documentFile = documentFile;
  protected readonly auth = inject(AuthProvider);
  private readonly global = inject(GlobalProvider);
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly passwords = inject(PasswordDialog);

  protected readonly playerInfo = new Load(async () => {
    // The user is read only after this wait; an earlier read could yield the fallbacks 0 and ''.
    await this.auth.settled();
    const { userTypeId = 0, userType = '' } = this.auth.user();
    return this.match.getAcademyPlayerInfo({ clubId: this.club(), userTypeId, userType });
  }, 'Something went wrong Error: error').follow();
  /**
   * Before the record arrives `nameOf` gets an empty object, not undefined.
   */
  protected readonly name = computed(() => nameOf(this.playerInfo.value() ?? {}));
  /**
   * No record means no cards, so labels without values don't appear while the load is running.
   */
  protected readonly cards = computed(() => {
    const user = this.playerInfo.value();
    return user ? cardsOf(user) : [];
  });

  protected updateProfile() {
    // A tap before the record has loaded passes an empty object. The edit page finds no `playerID`
    // in it and then sends nothing on saving.
    const playerInfo = this.playerInfo.value() ?? {};
    void this.pages.push('AcademyPlayerEditProfilePage', { playerInfo, clubId: this.club() });
  }

  protected async changePassword() {
    // A truthy answer from the dialog fetches the record again; otherwise the shown one stays as
    // it is.
    if (await this.passwords.change(this.club())) await this.playerInfo.run();
  }

  private club() {
    // The fallback applies to null and undefined, not to 0. The `!` only satisfies the compiler:
    // if both are unset, the callers get the unset value.
    return (this.global.playerClubId() ?? this.global.curClubId())!;
  }
}

/**
 * The template tracks the cards by `name`, so the names have to differ from one another.
 */
function cardsOf(user: AcademyUserRecord): { name: string; rows: Fact[] }[] {
  // With a path the row gets a third element, a function that opens the file. Without one it has
  // just the label and an empty text, so there is nothing to tap.
  const document = (label: string, path: string | undefined): Fact =>
    path ? [label, 'View Document', () => openLink(documentFile(path))] : [label, ''];
  return [
    {
      name: 'Primary Details',
      rows: [
        ['Name:', nameOf(user)],
        ['Player Id:', user.playerID],
        ['Date of Birth:', readableDay(user.dateOfBirth)],
        ['Phone:', user.contactNo],
        ['Email:', user.email],
      ],
    },
    {
      name: 'Emergency Contact',
      rows: [
        ['Name:', user.primaryName],
        ['Relationship:', user.primaryRelation],
        ['Phone:', user.primaryPhone],
      ],
    },
    {
      name: 'Documents',
      rows: [document('ID Proof:', user.idProofPath), document('Address Proof:', user.addressProofPath)],
    },
  ];
}
