/*
 * Records a short video in a dialog and hands it to whoever opened it. The camera opens as the
 * dialog is created; its stream fills the preview and enables the Record button. Recording ends
 * with Stop or after 30 seconds, and the recorder then delivers the video, which closes the dialog
 * with it. Cancel closes it without one.
 */
import { Component, computed, type ElementRef, inject, type OnDestroy, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

const SECONDS = 30;
/** Formats that all phones can play, the best first. */
const TYPES = ['video/mp4;codecs=avc1.42E01E,mp4a.40.2', 'video/mp4;codecs=avc1.42E01E,opus'];

const supportedType = () => TYPES.find((type) => MediaRecorder.isTypeSupported(type));

/**
 * The order counts: where MediaRecorder doesn't exist, asking it for its formats would throw.
 */
export function canRecord(): boolean {
  return 'mediaDevices' in navigator && 'MediaRecorder' in globalThis && supportedType() !== undefined;
}

/** This dialog records the video itself, since a phone's own camera app can't limit time and size. */
@Component({
  selector: 'app-record-dialog',
  imports: [IonButton],
  template: `
    <h2>Record a video</h2>
    <div class="frame">
      <video #preview [muted]="true" autoplay playsinline [hidden]="failed()"></video>
      @if (failed()) {
        <p role="alert">The camera can't be used. Please allow Velmora to use it in the settings of your device.</p>
      }
    </div>
    <p class="time" role="timer" [class.recording]="recorder()">{{ time() }}</p>
    <p class="hint">30 seconds at most</p>
    <div class="buttons">
      <ion-button fill="clear" (click)="close()">Cancel</ion-button>
      @if (recorder()) {
        <ion-button (click)="recorder()?.stop()">Stop</ion-button>
      } @else {
        <ion-button [disabled]="!stream()" (click)="record()">Record</ion-button>
      }
    </div>
  `,
  styleUrl: './camera-dialog.css',
})
export class RecordDialog implements OnDestroy {
  protected readonly stream = signal<MediaStream | undefined>(undefined);
  protected readonly recorder = signal<MediaRecorder | undefined>(undefined);
  protected readonly failed = signal(false);
  /**
   * Counts down: after 25 seconds it shows "0:05".
   */
  protected readonly time = computed(() => `0:${String(SECONDS - this.elapsed()).padStart(2, '0')}`);

  private readonly elapsed = signal(0);
  private readonly dialog = inject(IonModalToken);
  private readonly preview = viewChild.required<ElementRef<HTMLVideoElement>>('preview');
  private clock?: ReturnType<typeof setInterval>;
  private closed = false;

  constructor() {
    void this.openCamera();
  }

  ngOnDestroy() {
    this.closed = true;
    clearInterval(this.clock);
    this.stopCamera();
  }

  /**
   * At these rates 30 seconds come to about 4.2 MB: 1,128,000 bits x 30 / 8.
   */
  protected record() {
    const recorder = new MediaRecorder(this.stream()!, {
      mimeType: supportedType(),
      videoBitsPerSecond: 1_000_000,
      audioBitsPerSecond: 128_000,
    });
    // Started without a time slice, the recorder delivers everything in one piece after it stops,
    // so the first data is the whole video.
    recorder.ondataavailable = ({ data }) => this.close(data);
    recorder.start();
    this.recorder.set(recorder);
    this.clock = setInterval(() => {
      this.elapsed.update((seconds) => seconds + 1);
      if (this.elapsed() === SECONDS) recorder.stop();
    }, 1000);
  }

  /**
   * Dismisses once at most. Stopping the camera after Cancel also ends a recording, whose data
   * then arrives here and is dropped.
   */
  protected close(video?: Blob) {
    if (!this.closed) void this.dialog.dismiss(video);
    this.closed = true;
  }

  private async openCamera() {
    try {
      const video = { facingMode: 'environment', width: { ideal: 640 }, height: { ideal: 480 } };
      const stream = await navigator.mediaDevices.getUserMedia({ video, audio: true });
      this.stream.set(stream);
      // The user may cancel while the browser still asks for permission. The stream must be set
      // before this, as stopCamera() finds it there; otherwise the camera would stay on.
      if (this.closed) this.stopCamera();
      else this.preview().nativeElement.srcObject = stream;
    } catch {
      this.failed.set(true);
    }
  }

  private stopCamera() {
    for (const track of this.stream()?.getTracks() ?? []) track.stop();
  }
}
