import { TestBed } from '@angular/core/testing';
import type { PracticeBallRecord } from '../../../cricket/practice-balls';
import { addBatsman, addBowler } from '../../../cricket/practice-book';
import { Messages } from '../../../navigation/messages';
import { MatchProvider } from '../../../services/match-provider';
import { ScoredSession } from './scored-session';

const [ADA, CAL] = [7, 21];

/** Answers after a while, as a phone in the nets hears it. */
const slowly = <Reply>(work: () => Reply) => new Promise<Reply>((resolve) => setTimeout(() => resolve(work()), 600));

describe('a practice session on a slow line', () => {
  let kept: PracticeBallRecord[];
  let isOffline: boolean;
  let session: ScoredSession;
  const told: string[] = [];
  const later = (seconds: number) => vi.advanceTimersByTimeAsync(1000 * seconds);
  const shown = () => session.book().balls.map(({ ballType, comment }) => `${ballType}${comment}`);
  const load = () => Promise.all([session.load(15), later(5)]);

  beforeEach(async () => {
    vi.useFakeTimers();
    [kept, isOffline, told.length] = [[], false, 0];
    const service = {
      getPracticeSessionMatch: () => slowly(() => ({ responseState: 1, data: { playerMap: { 7: 'Ada', 21: 'Cal' } } })),
      getPracticeSessionBalls: () => slowly(() => ({ responseState: 1, data: { ballsDto: [...kept] } })),
      setBallsData: ([ball]: [PracticeBallRecord]) =>
        slowly(() => {
          if (isOffline) return false;
          kept = [...kept.filter(({ clientId }) => clientId !== ball.clientId), ball];
          return [1];
        }),
      deleteBallsDataList: (id: number) =>
        slowly(() => {
          if (isOffline) return 'error';
          kept = kept.filter(({ clientId }) => clientId !== id);
          return { responseState: 1 };
        }),
    };
    TestBed.configureTestingModule({ providers: [ScoredSession, { provide: MatchProvider, useValue: service }] });
    const messages = TestBed.inject(Messages);
    messages.showToast = () => undefined;
    messages.showError = (title, message) => void told.push(`${title}: ${message}`);
    messages.confirm = (title, message) => Promise.resolve(told.push(`${title}: ${message}`) < 0);
    session = TestBed.inject(ScoredSession);
    await load();
    session.enter((book) => addBowler(addBatsman(book, ADA), CAL));
  });
  afterEach(() => vi.useRealTimers());

  it('takes one ball back for two quick taps, and it stays away', async () => {
    for (const ballType of ['shot', 'dot', 'wide'] as const) session.add({ ballType });
    void session.undo();
    void session.undo();
    void session.comment('Beaten');
    await later(10);
    expect(shown()).toEqual(['shot', 'dotBeaten']);
    expect(kept).toHaveLength(2);
  });

  it('keeps on screen what the service lacks, also when others join', async () => {
    session.add({ ballType: 'shot' });
    await later(5);
    isOffline = true;
    session.add({ ballType: 'dot' });
    await later(5);
    expect([told, session.unsent().size]).toEqual([['Save Balls: Something went wrong, please try again'], 1]);
    isOffline = false;
    void later(0.7).then(() => session.add({ ballType: 'wide' }));
    await load();
    expect(shown()).toEqual(['shot', 'dot', 'wide']);
    expect([kept.length, session.unsent().size]).toEqual([2, 1]);
  });

  it('shows a ball until the service has let go of it', async () => {
    session.add({ ballType: 'wide' });
    await later(5);
    isOffline = true;
    void session.undo();
    await later(5);
    expect([shown(), told]).toEqual([['wide'], ['Oops!!!: Something went wrong, please try again']]);
  });
});
