import { ChangeDetectorRef, Component, ElementRef, inject, input, type OnInit } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { Pages } from '../../navigation/pages';
import type { PhotoRecord } from '../../records/media';
import { MediaRights } from '../../services/media-rights';
import { Picture } from '../picture';
import { shortened } from '../text/shortened';

/** "Over: 0, Ball: 3" for pictures of a ball. */
export function placeOf({ overNum, ballNum }: Pick<PhotoRecord, 'overNum' | 'ballNum'>): string {
  return Number(overNum) || Number(ballNum) ? `Over: ${overNum ?? 0}, Ball: ${ballNum ?? 0}` : '';
}

/** Small pictures. A tap opens the large one, on the page's own navigator. */
@Component({
  selector: 'app-photo-grid',
  imports: [Picture],
  template: `
    @for (photo of photos(); track photo.id; let i = $index) {
      <button type="button" class="card" (click)="open() ? open()!(i) : showBigPicture(i, photo)">
        <app-picture [path]="photo.path" [alt]="photo.title ? '' : 'Picture ' + (i + 1)" />
        @if (photo.title) {
          <strong>{{ shortened(photo.title, 20) }}</strong>
        }
        @if (placeOf(photo); as place) {
          <span class="small quiet">{{ place }}</span>
        }
      </button>
    }
  `,
  host: { '[style.--columns]': 'columns()' },
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(var(--columns), minmax(0, 1fr));
      gap: 10px;
      padding-inline: var(--gap);
    }
    .card {
      display: flex;
      flex-direction: column;
      margin: 0;
      padding-bottom: 8px;
      background: var(--surface);
    }
    .card:not(:has(strong, span)) {
      padding-bottom: 0;
    }
    app-picture {
      width: 100%;
      aspect-ratio: 1;
    }
    strong,
    span {
      padding: 6px 10px 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class PhotoGrid implements OnInit {
  readonly photos = input.required<PhotoRecord[]>();
  readonly columns = input(3);
  /** Called for a tap on a picture, in place of opening the large one. */
  readonly open = input<(index: number) => void>();

  protected readonly placeOf = placeOf;
  protected readonly shortened = shortened;
  private readonly rights = inject(MediaRights);
  private readonly pages = inject(Pages);
  private readonly nav = inject(IonNav, { optional: true });
  private readonly view = inject(ChangeDetectorRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    // The viewer removes deleted pictures from this array, and no signal changes, so the grid looks at it again when
    // the viewer closes.
    this.element.closest('.ion-page')?.addEventListener('ionViewWillEnter', () => this.view.markForCheck());
  }

  protected showBigPicture(photoIndex: number, photo: PhotoRecord) {
    const deletePhoto = this.rights.mayDelete(photo);
    void this.pages.push('ShowPhotosPage', { photos: this.photos(), photoIndex, deletePhoto }, this.nav ?? undefined);
  }
}
