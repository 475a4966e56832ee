/*
 * Edits the texts and files of a user's academy record. The texts live in a signal form, while a
 * chosen file is uploaded at once and leaves just its path in `files`. Saving merges both with the
 * id and names from `playerInfo` and sends them as one record. After a successful save the profile
 * page becomes the root page.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Facts } from '../../../components/facts';
import { emailAddress } from '../../../components/form/email';
import { pastDay } from '../../../components/form/past-day';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { PlayerHead } from '../../../components/players/player-head';
import { openLink } from '../../../device/links';
import { Pages } from '../../../navigation/pages';
import type { AcademyUserRecord } from '../../../records/academy';
import { today } from '../../../records/dates';
import { AuthProvider } from '../../../services/auth-provider';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { documentFile } from '../../../services/site-files';
import { DocumentChoice } from './document-choice';

const TEXTS = ['dateOfBirth', 'contactNo', 'email', 'primaryName', 'primaryRelation', 'primaryPhone'] as const;
const DOCUMENTS = [
  { key: 'idProofPath', label: 'ID Proof:' },
  { key: 'addressProofPath', label: 'Address Proof:' },
] as const;
/**
 * Follows `DOCUMENTS`, so a new entry there widens it; `stored` picks its three fields by hand and
 * has to be extended too.
 */
type FileKey = 'profilepic_file_path' | (typeof DOCUMENTS)[number]['key'];

/** Lets a player, a coach or a member of staff change his own record at the academy. */
@Component({
  selector: 'app-academy-player-edit-profile-page',
  imports: [Facts, FormField, IonButton, IonContent, PageHeader, PlayerHead, SaveBar, TextField],
  templateUrl: './academy-player-edit-profile-page.html',
  styleUrl: './academy-player-edit-profile-page.css',
})
export class AcademyPlayerEditProfilePage {
  protected readonly documents = DOCUMENTS;
  protected readonly documentFile = documentFile;
  protected readonly today = today();
  readonly playerInfo = input.required<Partial<AcademyUserRecord>>();
  readonly clubId = input.required<number>();

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);
  private readonly choice = inject(DocumentChoice);

  /**
   * Starts over when `playerInfo` changes, which drops unsaved texts. A missing text becomes '' so
   * that its field has a string to edit.
   */
  private readonly formData = linkedSignal(() => {
    const record = this.playerInfo();
    return Object.fromEntries(TEXTS.map((key) => [key, record[key] ?? ''])) as Record<(typeof TEXTS)[number], string>;
  });
  protected readonly form = form(this.formData, (user) => {
    emailAddress(user.email);
    pastDay(user.dateOfBirth);
  });

  protected readonly stored = computed((): Partial<Record<FileKey, string>> => {
    const { profilepic_file_path, idProofPath, addressProofPath } = this.playerInfo();
    return { profilepic_file_path, idProofPath, addressProofPath };
  });
  /** The paths of the uploaded files. The record gets them when it is saved. */
  protected readonly files = linkedSignal(() => this.stored());
  /**
   * Holds the running upload of a file by its key. An undefined entry does no harm, as
   * `Promise.all` lets plain values through.
   */
  protected readonly uploads = signal<Partial<Record<FileKey, Promise<void>>>>({});

  protected view(path: string) {
    openLink(documentFile(path));
  }

  protected async upload(key: FileKey) {
    // Only the portrait passes true; `choose` gives the opposite to `takePicture` as its second
    // argument.
    const file = await this.choice.choose(key === 'profilepic_file_path');
    if (!file) return;
    const upload = this.send(key, file);
    // Stored before the await, so that `updateProfile` can find an upload that is still running.
    this.uploads.update((uploads) => ({ ...uploads, [key]: upload }));
    await upload;
    this.uploads.update((uploads) => ({ ...uploads, [key]: undefined }));
  }

  protected readonly updateProfile = async () => {
    // A document that is still being uploaded belongs to this record, so saving waits for it.
    await Promise.all(Object.values(this.uploads()));
    // The form doesn't edit the id and the names, so they are taken from the input unchanged.
    const { playerID, firstName, lastName } = this.playerInfo();
    // An erased text is sent as '', but one that the record never had stays undefined. With a
    // stored email, clearing the field gives ''; with no email in the record, a blank field gives
    // undefined.
    const texts = Object.fromEntries(
      TEXTS.map((key) => [key, this.formData()[key] || (this.playerInfo()[key] === undefined ? undefined : '')]),
    );
    const record = { playerID, firstName, lastName, ...texts, ...this.files() };
    const { userType = '' } = this.auth.user();
    const isSaved = await this.changes.make(
      'Update Profile',
      // Without the stored record the empty form would replace it, so nothing is sent.
      async () => (playerID ? this.match.updateAcademyPlayerPrifileAPI(record, this.clubId(), userType) : undefined),
      { done: 'Profile Updated Successfully' },
    );
    // If the save yields nothing truthy, the page stays open and keeps its texts and files.
    if (isSaved) void this.pages.setRoot('AcademyPlayerProfilePage');
  };

  private async send(key: FileKey, file: File): Promise<void> {
    const { userTypeId = 0, userType = '' } = this.auth.user();
    const user = { clubId: this.clubId(), userTypeId, userType };
    const path = await this.changes.make('Upload', () => this.match.saveAcademyDocument(user, file), { retry: true });
    // If no path comes back, the earlier one stays in `files`, so a later save doesn't erase the
    // stored document.
    if (path) this.files.update((files) => ({ ...files, [key]: path }));
  }
}
