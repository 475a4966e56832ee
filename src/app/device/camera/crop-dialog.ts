import { Component, type ElementRef, inject, input, type OnDestroy, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

const SIZE = 600;

/** The user moves the picture behind a square frame, like a page that scrolls. The part in the frame is kept. */
@Component({
  selector: 'app-crop-dialog',
  imports: [IonButton],
  template: `
    <h2>Crop the picture</h2>
    <div #frame class="frame" tabindex="0" role="group" aria-label="Picture" (pointermove)="drag($event)">
      <img #picture alt="" draggable="false" [attr.src]="address()" (load)="start()" (error)="failed.set(true)" />
      @if (failed()) {
        <p role="alert">This picture can't be opened. Please choose another one.</p>
      }
    </div>
    <input
      #range
      type="range"
      aria-label="Zoom"
      step="0.01"
      max="4"
      [min]="smallest()"
      [value]="whole() ? smallest() : 1"
      [disabled]="!loaded()"
      (input)="zoom(range.valueAsNumber)"
    />
    <p class="hint">Move the picture and zoom until the frame shows what you want.</p>
    <div class="buttons">
      <ion-button fill="clear" (click)="close()">Cancel</ion-button>
      <ion-button [disabled]="!loaded()" (click)="use()">Use picture</ion-button>
    </div>
  `,
  styleUrl: './camera-dialog.css',
})
export class CropDialog implements OnDestroy {
  readonly file = input.required<Blob>();
  /** True to begin with the whole picture in the frame, as documents need it. */
  readonly whole = input(false);

  protected readonly address = signal<string | undefined>(undefined);
  protected readonly loaded = signal(false);
  protected readonly failed = signal(false);
  /** The zoom at which the whole picture is visible. At 1 it just fills the frame. */
  protected readonly smallest = signal(1);

  private readonly dialog = inject(IonModalToken);
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private readonly picture = viewChild.required<ElementRef<HTMLImageElement>>('picture');

  /** The frame has no size before the dialog is on screen, so the picture is fitted to it here. */
  ionViewDidEnter() {
    this.address.set(URL.createObjectURL(this.file()));
  }

  ngOnDestroy() {
    if (this.address()) URL.revokeObjectURL(this.address()!);
  }

  protected start() {
    const { naturalWidth, naturalHeight } = this.picture().nativeElement;
    this.smallest.set(Math.min(naturalWidth / naturalHeight, naturalHeight / naturalWidth));
    this.zoom(this.whole() ? this.smallest() : 1);
    this.loaded.set(true);
  }

  /** Zooms around the middle of the frame. */
  protected zoom(value: number) {
    const frame = this.frame().nativeElement;
    const picture = this.picture().nativeElement;
    const side = frame.clientWidth;
    const x = this.loaded() && picture.width > side ? (frame.scrollLeft + side / 2) / picture.width : 0.5;
    const y = this.loaded() && picture.height > side ? (frame.scrollTop + side / 2) / picture.height : 0.5;

    const shorter = Math.min(picture.naturalWidth, picture.naturalHeight);
    picture.style.width = `${(side * value * picture.naturalWidth) / shorter}px`;
    frame.scrollTo(x * picture.width - side / 2, y * picture.height - side / 2);
  }

  /** The browser scrolls with a finger by itself, but not with a mouse. */
  protected drag(event: PointerEvent) {
    if (event.pointerType === 'mouse' && event.buttons) {
      this.frame().nativeElement.scrollBy(-event.movementX, -event.movementY);
    }
  }

  protected use() {
    const frame = this.frame().nativeElement;
    const picture = this.picture().nativeElement;
    const shown = picture.getBoundingClientRect();
    const width = Math.min(shown.width, frame.clientWidth);
    const height = Math.min(shown.height, frame.clientWidth);
    const shrunk = picture.naturalWidth / shown.width;

    const canvas = document.createElement('canvas');
    canvas.width = Math.round((SIZE * width) / Math.max(width, height));
    canvas.height = Math.round((SIZE * height) / Math.max(width, height));
    const context = canvas.getContext('2d')!;
    // The background for transparent parts: without it a JPEG has black ones.
    context.fillStyle = '#fff';
    context.fillRect(0, 0, SIZE, SIZE);
    context.imageSmoothingQuality = 'high';
    const from = [frame.scrollLeft, frame.scrollTop, width, height].map((length) => length * shrunk);
    context.drawImage(picture, ...(from as [number, number, number, number]), 0, 0, canvas.width, canvas.height);
    canvas.toBlob((jpeg) => this.close(jpeg ?? undefined), 'image/jpeg', 1);
  }

  protected close(jpeg?: Blob) {
    void this.dialog.dismiss(jpeg);
  }
}
