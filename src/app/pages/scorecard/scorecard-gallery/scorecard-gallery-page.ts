/*
 * Shows the pictures and videos of a match, and lets people add both and delete videos. To add
 * something, a method gathers the teams, the file and its place in the match one after the other,
 * and stops as soon as a step yields nothing. Only then is it sent, and after a success the list
 * concerned is loaded again. Pictures and videos have separate loads, so neither waits for the
 * other.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline, trash } from 'ionicons/icons';
import { keepFresh } from '../../../components/loading/keep-fresh';
import { StatusCard } from '../../../components/loading/status-card';
import { PhotoGrid, placeOf } from '../../../components/media/photo-grid';
import { PictureUpload } from '../../../components/media/picture-upload';
import { PageHeader } from '../../../components/page-header';
import { Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import type { MilestoneRecord, VideoRecord } from '../../../records/media';
import type { MatchInfo } from '../../../records/scorecard';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { MediaRights } from '../../../services/media-rights';
import { resourceFile } from '../../../services/site-files';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { MatchLoad } from '../innings/match-load';
import { VideoUpload } from './video-upload';

/** The pictures and videos of a match. */
@Component({
  selector: 'app-scorecard-gallery-page',
  imports: [IonButton, IonContent, IonIcon, PageHeader, PhotoGrid, StatusCard],
  templateUrl: './scorecard-gallery-page.html',
  styleUrl: './scorecard-gallery-page.css',
})
export class ScorecardGalleryPage implements OnInit {
  protected readonly icons = { addCircleOutline, trash };
  readonly matchId = input.required<Id>();
  readonly scoringData = input<MilestoneRecord | undefined>();

  private readonly global = inject(GlobalProvider);
  private readonly changes = inject(Changes);
  protected readonly rights = inject(MediaRights);
  private readonly matches = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly pictures = inject(PictureUpload);
  protected readonly videos = inject(VideoUpload);

  protected readonly gallery = new Load(() => this.matches.getMatchPictures(this.matchId()));
  protected readonly videosList = new Load(() => this.matches.getMatchVideos(this.matchId()));
  /**
   * Loaded for the names and ids of the teams, which `getTeams()` takes from it.
   */
  private readonly match = new MatchLoad('getBallByBallScorecard', this.matchId);
  protected readonly placeOf = placeOf;
  protected readonly resourceFile = resourceFile;

  constructor() {
    // Other people add pictures and videos, too.
    keepFresh(this.gallery);
    keepFresh(this.videosList);
  }

  ngOnInit(): void {
    // Runs here and not in the constructor, as `matchId` can be read only once the inputs are set.
    // The match is fetched early just for those who may add something, so that its teams are
    // likely to be there when they begin.
    if (this.rights.mayAdd()) void this.match.run();
    void this.gallery.run();
    void this.videosList.run();
  }

  async addPhotos(): Promise<void> {
    const teams = await this.getTeams();
    const picture = teams && (await this.pictures.prepare(this.scoringData()?.title));
    // The question is handed over as a function, so it is `PictureUpload` that decides when the
    // form opens.
    const place = picture && (await this.pictures.ask(() => this.askForPlace('Image Details', teams)));
    if (!place) return;
    const { teamId, ball, over } = place;
    const save = () => this.matches.saveMatchPictures(this.matchId(), picture, teamId, ball, over);
    // `run()` is not awaited: the method is finished once the picture is stored, and the list
    // follows by itself.
    if (await this.pictures.send(save)) void this.gallery.run();
  }

  async addVideo(): Promise<void> {
    const teams = await this.getTeams();
    // Other than with pictures, the place is asked for before the file. Whoever cancels the form
    // is not asked for a video, and `choose()` doesn't begin to convert one for nothing.
    const place = teams && (await this.askForPlace('Video Deatils', teams));
    const video = place && (await this.videos.choose());
    if (!video) return;
    const { teamId, ball, over } = place;
    // A function and not a promise, since `send()` offers another try after a failure, which has
    // to start a new request with the same video and place.
    const save = () => this.matches.saveMatchVideo(this.matchId(), video, teamId, ball, over);
    if (await this.videos.send(save)) void this.videosList.run();
  }

  async deleteVideo(video: VideoRecord): Promise<void> {
    const isGone = await this.changes.make('Delete Video', () => this.matches.deletePhotoOrVideo(video.id), {
      sure: 'Are you sure you want to delete Video?',
    });
    // Compared with undefined because the answer to a deletion may itself be falsy, such as null
    // or 0, and the list must be loaded again then, too.
    if (isGone !== undefined) void this.videosList.run();
  }

  /** A picture is attached to one of the match's teams, so none can be added without them. */
  private async getTeams(): Promise<MatchInfo | undefined> {
    // Covers a first load that failed, has not finished or was never started. If there is still no
    // value after it, the result is undefined and the callers stop.
    if (!this.match.value()) await this.match.run();
    const match = this.match.value()?.matchInfo;
    if (!match && !this.global.isNetworkConnected()) this.global.showNetworkStatus();
    return match;
  }

  /** Fields that were left empty count as 0. */
  private async askForPlace(pageTitle: string, teams: MatchInfo) {
    const { teamOne, teamOneName, teamTwo, teamTwoName } = teams;
    const place = await this.pages.ask('AddVideoPage', {
      pageTitle,
      teams: { teamOne, teamOneName, teamTwo, teamTwoName },
      scoringData: this.scoringData(),
    });
    // `||` and not `??`, so that an empty text or NaN becomes 0 as well. An undefined place is
    // passed on as it is, which ends the adding.
    return place && { teamId: place.teamId, ball: place.ballNumber || 0, over: place.overNumber || 0 };
  }
}
