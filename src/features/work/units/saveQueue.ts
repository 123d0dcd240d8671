import type { DataQuery } from '@/core/data/useData';
import { messageOf } from '@/core/messageOf';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { refusedBy } from '@/steel/progress';
import type { Area } from '@/steel/records';
import { laidOver, type StepSave, type StepState, withSaves, withStates } from './changes';
import type { WorkDoneData, WorkRowsReply } from './records';
import { byKey, isForbidden, loadRows, notStored, onTopOf, type Sent, sendSaves, waitsOn, withRows } from './sendSaves';

/** One press, with all that it changes. */
type WorkJob = { id: number; saves: readonly StepSave[]; area: Area; date: string; isUndo: boolean };

/**
 * The presses that aren't saved yet, in their order. Without an error they are on their way. With one they go out before
 * the next press.
 */
type WorkJobs = {
  jobs: readonly WorkJob[];
  error: string;
  /** The line is dead: what the server has now, it couldn't say either. */
  isUnheard?: boolean;
};

const NONE: WorkJobs = { jobs: [], error: '' };

/** What was on its way when the app ended may have arrived: it can go out once more. */
const jobsOf = ownWork(
  NONE,
  'presses',
  ({ jobs, error, isUnheard }) => (jobs.length ? { jobs, error: error || t('Tekrar dene'), isUnheard } : NONE),
  ({ jobs, error }, pid) => (error ? { n: jobs.length, href: `/work_done.php?pid=${pid}` } : null),
);

export type WorkOutcome = Omit<Sent, 'saves'> & {
  job: WorkJob;
  /** Why the server took nothing of it. */
  refusal?: string;
};

type Options = {
  pid: number;
  /** The parts as the server has them, and how `useData` changes them: one request after the other. */
  get: () => WorkDoneData | null;
  /** The day that they are shown for. */
  day: () => string;
  change: DataQuery<WorkDoneData>['change'];
  reload: () => unknown;
  onDone: (outcome: WorkOutcome) => void;
};

/** What a request has come to. `isAllowed` once the server has said whether the user may enter something here. */
type Reply = { rows: WorkRowsReply | null; outcome?: WorkOutcome; isAllowed?: boolean };

type Build = (data: WorkDoneData) => StepSave[];

/** No press that has outlived the app has the number of a new one. */
let lastId = Date.now();

/** Saves presses strictly one after the other, while the user goes on. */
export function createWorkQueue({ pid, get, day, change, reload, onDone }: Options) {
  const state = jobsOf(pid);

  /**
   * Saves what `build` makes of the parts as they are once all before it is saved; false when that is nothing. Steps in
   * `seen` stand as the user saw them then, so the server refuses what a colleague has changed since.
   */
  function enqueue(date: string, build: Build, seen: readonly StepState[] = [], isUndo = false): boolean {
    const data = get();
    if (!data) return false;
    const { jobs, error } = state.read();
    const saves = onTopOf(withJobs(data, jobs), build(withJobs(withStates(data, seen), jobs)));
    const added = saves.length ? [{ id: ++lastId, saves, area: data.area, date, isUndo }] : [];
    start([...jobs, ...added], error ? jobs : [], added);
    return saves.length > 0;
  }

  const retry = () => start(state.read().jobs, state.read().jobs);

  function start(jobs: readonly WorkJob[], failed: readonly WorkJob[], added: readonly WorkJob[] = []) {
    state.write({ jobs, error: '' });
    for (const job of failed) run(job, true);
    for (const job of added) run(job);
  }

  async function run({ id, area, date }: WorkJob, isAgain = false) {
    const reply = await change(
      () => send(id, isAgain),
      (data, { rows, outcome }) => {
        // Jobs outlive a lost session: the user may have come back to the other area, where the parts have other steps.
        if (data.area !== area) return data;
        // The sums of another day are none of this one.
        if (rows) return withRows(data, date === day() ? rows : { ...rows, summary: data.summary });
        return outcome && !outcome.refusal ? withJobs(data, [outcome.job]) : data;
      },
    );
    if (reply?.outcome) {
      const waiting = state.read();
      state.write({ ...waiting, jobs: waiting.jobs.filter(job => job.id !== id) });
      onDone(reply.outcome);
    }
    // A right was taken away or given back since the page was loaded. What became of the press is told by now.
    if (reply?.isAllowed === !get()?.can.write) reload();
  }

  async function send(id: number, isAgain: boolean): Promise<Reply> {
    const { jobs, error } = state.read();
    const job = jobs.find(each => each.id === id);
    // Without a connection those after the first would fail as well, one after the other.
    if (!job || error) return { rows: null };
    const place = { pid, ...job };
    try {
      const { saves, ...sent } = await sendSaves(place, job.saves, isAgain);
      if (sent.refused.n) dropBuiltOn(job, sent.rows);
      return { rows: sent.rows, outcome: { ...sent, job: { ...job, saves } }, isAllowed: true };
    } catch (failure) {
      const rows = await loadRows(place, job.saves).catch(() => null);
      const refusal = messageOf(failure);
      const isAllowed = isForbidden(failure) ? false : undefined;
      if (waitsOn(failure, isAgain)) {
        state.write({ ...state.read(), error: refusal, isUnheard: !rows });
        return { rows, isAllowed };
      }
      dropBuiltOn(job, rows);
      return { rows, outcome: { job, rows, pending: 0, refused: refusedBy([]), refusal }, isAllowed };
    }
  }

  /** Later presses on what was refused have seen a value that isn't there. Those on other pieces stay. */
  function dropBuiltOn({ id, saves }: WorkJob, rows: WorkRowsReply | null) {
    const lost = new Set((rows ? notStored(rows, saves) : saves).map(stepOf));
    const units = rows && byKey(rows);
    const stays = (save: StepSave) => {
      const unit = units?.get(save.undo.key);
      return !lost.has(stepOf(save)) || !!(unit && laidOver(unit, save));
    };
    const waiting = state.read();
    const others = waiting.jobs.map(job => (job.id === id ? job : { ...job, saves: job.saves.filter(stays) }));
    state.write({ ...waiting, jobs: others.filter(job => job.saves.length) });
  }

  /** Once nothing is on its way any more. What has failed by then is kept, and the shell leads back to it. */
  const isSaved = () =>
    new Promise<boolean>(resolve => {
      const check = () => {
        const { jobs, error } = state.read();
        if (jobs.length && !error) return;
        stop();
        resolve(true);
      };
      const stop = state.watch(check);
      check();
    });

  return { state, enqueue, retry, isSaved, forget: () => state.write(NONE) };
}

const stepOf = ({ undo: { key, sk } }: StepSave) => `${key}|${sk}`;

/**
 * What the screen shows: the presses as done while they are on their way, and on a dead line, where nobody would find his
 * place among old values. Once the server has said what it has, that.
 */
export const withWaiting = (data: WorkDoneData, { jobs, error, isUnheard }: WorkJobs) =>
  error && !isUnheard ? data : withJobs(data, jobs);

/** The data as it is once these are saved. */
const withJobs = (data: WorkDoneData, jobs: readonly WorkJob[]) =>
  withSaves(
    data,
    jobs.flatMap(({ saves }) => saves),
  );
