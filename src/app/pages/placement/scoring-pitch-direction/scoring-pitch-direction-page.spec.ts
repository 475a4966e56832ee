/*
 * Runs the placement page with its real drawings and taps them by dispatched clicks, then checks
 * the text with which the page closes. Each test opens the page with its own steps and gets
 * helpers for the taps.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Pages } from '../../../navigation/pages';
import { GlobalProvider } from '../../../state/global-provider';
import { ScoringPitchDirectionPage } from './scoring-pitch-direction-page';

const NO_DIRECTION = 'undefined;undefined;undefined';

describe('the placement of a ball', () => {
  // Stands for both ways out: the modal's dismiss, and back, which calls it without arguments. It
  // is shared by the tests, so open resets it.
  const dismiss = vi.fn();

  async function open(steps: { disableWagonWheel?: boolean; disablePitchMap?: boolean }) {
    dismiss.mockReset();
    TestBed.configureTestingModule({
      providers: [
        { provide: IonModalToken, useValue: { dismiss } },
        { provide: Pages, useValue: { back: () => void dismiss() } },
        { provide: GlobalProvider, useValue: { isNetworkConnected: () => true } },
      ],
    });
    const page = TestBed.createComponent(ScoringPitchDirectionPage);
    // A step that isn't given stays undefined, which the page doesn't treat like false.
    for (const [name, value] of Object.entries(steps)) page.componentRef.setInput(name, value);
    await page.whenStable();
    const element = page.nativeElement as HTMLElement;

    /** In these tests the corner of a drawing is at 0, 0. */
    const tap = async (selector: string, clientX = 0, clientY = 0) => {
      const target = element.querySelector(selector);
      // A dispatched event ignores pointer-events, so the save bar answers at once and not only
      // after its first 350 milliseconds.
      target?.dispatchEvent(new MouseEvent('click', { bubbles: true, clientX, clientY }));
      await page.whenStable();
      return !!target;
    };
    return {
      pitch: (cell: number, x: number, y: number) => tap(`.pitch :nth-child(${cell})`, x, y),
      arrival: (cell: number, x: number, y: number) => tap(`.arrival:nth-of-type(${cell})`, x, y),
      label: () => tap('.length text', 210, 350),
      save: () => tap('app-save-bar ion-button'),
      cancel: () => tap('app-save-bar ion-button + ion-button'),
      marked: () => element.querySelectorAll('.chosen').length,
    };
  }

  // The text holds the arrival cell, the pitch cell, the point of the pitch and the point of
  // arrival: 5, 8, 150;350 and 146;150. The tap on the label must change none of them. The first
  // save only leads to the second step.
  it('is its way down the pitch, then that of the shot', async () => {
    const ball = await open({ disableWagonWheel: false, disablePitchMap: false });
    await ball.pitch(8, 150, 350);
    await ball.arrival(5, 146, 150);
    expect(ball.marked()).toBe(1);
    await ball.label();
    await ball.save();
    expect(dismiss).not.toHaveBeenCalled();
    await ball.save();
    expect(dismiss).toHaveBeenCalledWith({
      pitchMapData: '5-8-150;350-146;150',
      direction: `${NO_DIRECTION}-995.00,895.00`,
    });
  });

  // The new pitch also becomes the point of arrival, so 150;350.5 is there twice and no cell is
  // marked, while the 5 of the earlier tap remains.
  it('marks no arrival for a ball that was pitched anew, but keeps its cell', async () => {
    const ball = await open({ disableWagonWheel: true });
    await ball.arrival(5, 146, 150);
    await ball.pitch(8, 150, 350.5);
    expect(ball.marked()).toBe(0);
    await ball.save();
    expect(dismiss).toHaveBeenCalledWith({ pitchMapData: '5-8-150;350.5-150;350.5', direction: NO_DIRECTION });
  });

  // Nothing is tapped here but save. In the second row disableWagonWheel is left out, and the page
  // closes after the pitch map.
  it.each([
    { disableWagonWheel: false, disablePitchMap: true, pitchMapData: '', direction: `${NO_DIRECTION}-995.00,895.00` },
    { disablePitchMap: false, pitchMapData: 'undefined-undefined-200;680-200;680', direction: NO_DIRECTION },
  ])('has one step with $disableWagonWheel and $disablePitchMap', async ({ pitchMapData, direction, ...steps }) => {
    const ball = await open(steps);
    await ball.save();
    expect(dismiss).toHaveBeenCalledWith({ pitchMapData, direction });
  });

  // Cancel hands over nothing, not even the pitch map that was saved in the first step.
  it('is dropped as a whole, also at the second step', async () => {
    const ball = await open({ disableWagonWheel: false, disablePitchMap: false });
    await ball.pitch(8, 150, 350);
    await ball.save();
    await ball.cancel();
    expect(dismiss).toHaveBeenCalledWith();
  });
});
