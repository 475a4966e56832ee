/*
 * Shows the notifications stored on the device and lets the user read, delete, clear or open them.
 * Reading, deleting and the options menu each describe their change as a function from the old
 * list to the new one; change applies it to the stored list and then loads the list again for the
 * screen. Nothing here edits the shown list directly.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { create } from 'ionicons/icons';
import { PullDown } from '../../../components/loading/pull-down';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Store } from '../../../device/store';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { CurrentClub } from '../../../services/current-club';
import { Load } from '../../../state/load';

/** A notification, as it is stored under "Notifications". */
interface NotificationRecord {
  notificationId: number;
  title: string;
  body: string;
  read: boolean;
  /** "Scorecard" when a tap opens a match; any other text opens nothing. */
  page: string;
  clubId: string;
  clubName: string;
  matchId: string;
}

const KEY = 'Notifications';

/** The push messages that the phone has got. A tap opens the match, also in another club. */
@Component({
  selector: 'app-notifications-page',
  imports: [
    IonContent,
    IonIcon,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    PageHeader,
    PullDown,
    StatusCard,
  ],
  templateUrl: './notifications-page.html',
  styleUrl: './notifications-page.css',
})
export class NotificationsPage {
  protected readonly icons = { create };
  private readonly messages = inject(Messages);
  private readonly club = inject(CurrentClub);
  private readonly pages = inject(Pages);
  private readonly store = inject(Store);

  protected readonly notifications = new Load(() => this.store.get<NotificationRecord[]>(KEY)).follow();

  protected readNotification(id: number) {
    return this.change((all) => all.map((one) => (one.notificationId === id ? { ...one, read: true } : one)));
  }

  protected deleteNotification(id: number) {
    return this.change((all) => all.filter(({ notificationId }) => notificationId !== id));
  }

  protected async edit() {
    // The menu's values are functions, not results, so they can run later on the stored list.
    // "Clear All" returns undefined in place of a list, but the function itself is truthy and
    // passes the check below; only a missing choice is skipped.
    const change = await this.messages.act<(all: NotificationRecord[]) => NotificationRecord[] | undefined>(
      'Notification Options',
      [
        { label: 'Clear All', value: () => undefined, destructive: true },
        { label: 'Mark All As Read', value: (all) => all.map((one) => ({ ...one, read: true })) },
      ],
    );
    if (change) await this.change(change);
  }

  protected goToNotificationPage(notification: NotificationRecord) {
    // Comes before the check of the page, so a tap also marks a notification as read when it opens
    // nothing. It isn't awaited: the navigation doesn't wait for the device.
    void this.readNotification(notification.notificationId);
    if (notification.page !== 'Scorecard') return;
    // Goes before setRoot, so that the club is switched by the time the scorecard opens. The
    // stored id is a text, hence the Number().
    this.club.visit(Number(notification.clubId), notification.clubName);
    void this.pages.setRoot('ScorecardInfoPage', { match: { matchID: notification.matchId }, showMenu: true });
  }

  /** Changes the list on the device, which may be longer now than when it was read. */
  private async change(change: (all: NotificationRecord[]) => NotificationRecord[] | undefined) {
    // With nothing stored, all is undefined and goes back as it is, without a call of change.
    await this.store.update<NotificationRecord[]>(KEY, (all) => all && change(all));
    // Has to follow the update, or the screen could get the old list.
    await this.notifications.run();
  }
}
