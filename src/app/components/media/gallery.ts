import { Component, computed, ElementRef, inject, input, type OnInit, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline } from 'ionicons/icons';
import type { PhotoRecord, PictureUploadRecord } from '../../records/media';
import { GlobalProvider } from '../../state/global-provider';
import type { LoadView } from '../../state/load';
import { StatusCard } from '../loading/status-card';
import { PhotoGrid } from './photo-grid';
import { PictureUpload } from './picture-upload';

/** The pictures of a team or player, with a button to add one: `<app-gallery [photos]="photos" [save]="save" />`. */
@Component({
  selector: 'app-gallery',
  imports: [IonButton, IonIcon, PhotoGrid, StatusCard],
  template: `
    @if (mayAdd()) {
      <ion-button expand="block" fill="outline" (click)="addPhotos()">
        <ion-icon slot="start" [icon]="icons.addCircleOutline" aria-hidden="true" />
        Add Photos
      </ion-button>
    }
    <app-photo-grid [photos]="photos().value() ?? []" />
    <app-status-card [load]="photos()" />
  `,
  styles: `
    :host {
      display: block;
    }
    ion-button {
      margin: 12px 12px 0;
    }
    app-photo-grid {
      padding-block: var(--gap);
    }
  `,
})
export class Gallery implements OnInit {
  protected readonly icons = { addCircleOutline };
  readonly photos = input.required<LoadView<PhotoRecord[]>>();
  readonly save = input.required<(picture: PictureUploadRecord) => Promise<unknown>>();
  readonly saved = output();
  private readonly pictures = inject(PictureUpload);
  private readonly global = inject(GlobalProvider);
  /** In a league's own app only admins add pictures here; in the general app all signed-in users do. */
  protected readonly mayAdd = computed(() => this.global.userAdmin() || !!this.global.userID());
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    // The last picture may have been deleted in the viewer, so an empty list loads again.
    this.element.closest('.ion-page')?.addEventListener('ionViewWillEnter', () => {
      if (this.photos().value()?.length === 0) void this.photos().run();
    });
  }

  protected async addPhotos() {
    const picture = await this.pictures.prepare();
    if (!picture || !(await this.pictures.send(() => this.save()(picture)))) return;
    this.saved.emit();
    await this.photos().run();
  }
}
