import { inject, Injectable } from '@angular/core';
import { Messages } from '../navigation/messages';
import { platform } from './platform';

/** The system's share sheet. A browser without one copies the text instead. */
@Injectable({ providedIn: 'root' })
export class ShareSheet {
  private readonly messages = inject(Messages);

  /** When the text is sent as a mail, the title is its subject. */
  async share(message: { title?: string; text: string }) {
    if (platform() === 'web' && !('share' in navigator)) {
      await this.copy(message.text);
      return;
    }
    const { Share } = await import('@capacitor/share');
    // `share` also rejects when the user closes the sheet.
    await Share.share(message).catch(() => undefined);
  }

  private async copy(text: string) {
    try {
      await navigator.clipboard.writeText(text);
      this.messages.showToast('Copied. Paste it where you want to share it.');
    } catch {
      this.messages.showToast('This browser can neither share nor copy.');
    }
  }
}
