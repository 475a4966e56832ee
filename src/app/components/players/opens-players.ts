import { ElementRef, inject } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { Pages } from '../../navigation/pages';

/** Delivers a function that opens a player from a list: inside the same tab when the list itself was opened there. */
export function opensPlayers() {
  const pages = inject(Pages);
  const nav = inject(IonNav, { optional: true }) ?? undefined;
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return ({ playerID }: { playerID: number }) => {
    const isInside = host.closest('app-tab-host .can-go-back');
    void pages.push('PlayerDetailsPage', { playerId: playerID }, isInside ? nav : undefined);
  };
}
