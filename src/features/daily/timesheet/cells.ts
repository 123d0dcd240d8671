import { fmtD } from '@/core/dates';
import { say } from '@/core/dialogs';
import { liveStore } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { mayBeDone } from '@/core/offline/rules';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import type { CellChange } from './cellWrites';
import type { TimesheetMonth } from './records';
import { cellText } from './texts';
import { readCell, valueAt } from './timesheetModel';
import { Declined } from './useReason';

/** What someone types into a cell, until the server or the phone has it. */
type Typed = {
  text: string;
  /** What the cell holds as far as he knows: what he found there or has sent. */
  known: string;
  /** How many values of it are on their way. */
  sending: number;
  error?: string;
  /** He would rather not say why an approved day is changed. It is sent when he asks for it again, never by itself. */
  isDeclined?: boolean;
  /** What was sent in vain: any of it may be stored all the same. */
  unheard?: readonly string[];
};

const NOTE_MS = 3500;

/** What was on its way when the app ended stands in its cell until somebody has looked at it. */
const typedIn = ownWork<Record<string, Typed>>({}, 'cells', kept =>
  Object.fromEntries(
    Object.entries(kept)
      .filter(([, { isDeclined }]) => !isDeclined)
      .map(([id, { text, known, sending, error, unheard }]) => [
        id,
        sending
          ? { text, known: '', sending: 0, error: t('Kaydedilmemiş değişiklik var.') }
          : { text, known, sending, error, unheard },
      ]),
  ),
);

/** What the cells need of their screen, as it is at the moment. */
export type CellsHost = {
  month: TimesheetMonth;
  /** Members and days in the order shown. */
  workers: readonly string[];
  days: readonly string[];
  /** Shows more about a day. */
  select: (day: string) => void;
  /** Loads the month again if it is old. */
  refresh: () => void;
  /** Why a day can't be changed; empty when it can. */
  lockOf: (day: string) => string;
  /** Answers what to tell the user. */
  send: (change: CellChange) => Promise<string>;
};

export const cellId = (worker: string, day: string) => `${worker}|${day}`;

export function cellOf(id: string) {
  const end = id.lastIndexOf('|');
  return { worker: id.slice(0, end), day: id.slice(end + 1) };
}

const read = (text: string) => readCell(text, wt('hg.pj_i'), wt('hg.pj_r'));

/** As the cell itself would write it: 7.5 is 7,5. */
function written(text: string): string {
  const value = read(text);
  return value ? cellText(value) : text;
}

/** Whether it would be lost with the screen. */
const isStuck = ({ text, known, error, isDeclined }: Typed) =>
  !isDeclined && (!!error || (text !== known && !read(text)));

export type Cells = ReturnType<typeof openCells>;

/**
 * The cells of a timesheet as they are typed into. Each is saved when it is left, and the user goes on meanwhile: only what
 * can't be read or was refused stays in its cell.
 */
export function openCells(sheet: string, host: CellsHost) {
  const typed = typedIn(sheet);
  /** The cell that was touched last. */
  const hand = liveStore('');
  /** What became of the one that was saved last. */
  const note = liveStore('');

  /** Whether the user still sees the sheet. */
  const here = { isOpen: true };

  function put(id: string, entry: Typed | null) {
    const { [id]: _, ...others } = typed.read();
    typed.write(entry ? { ...others, [id]: entry } : others);
  }

  function touch(id: string) {
    hand.write(id);
    host.select(cellOf(id).day);
  }

  function open(id: string) {
    const { worker, day } = cellOf(id);
    touch(id);
    if (typed.read()[id] || host.lockOf(day)) return;
    const known = cellText(valueAt(host.month, worker, day));
    put(id, { text: known, known, sending: 0 });
    host.refresh();
  }

  function type(id: string, text: string) {
    const entry = typed.read()[id];
    if (entry) put(id, { ...entry, text, error: undefined, isDeclined: false });
  }

  /** Sends what was typed; false when it has to stay. */
  function save(id: string): boolean {
    const entry = typed.read()[id];
    if (!entry || entry.isDeclined) return true;
    const { known, sending, unheard } = entry;
    function keep(error: string, seen = known) {
      put(id, { ...entry, known: seen, error } as Typed);
      return false;
    }

    const { worker, day } = cellOf(id);
    const { month, days, lockOf } = host;
    // While a value is on its way, the cell holds that one.
    const isHeld = !sending && days.includes(day);
    const before = (isHeld ? valueAt(month, worker, day) : read(known)) ?? { hours: 0, kind: '' };
    const shown = cellText(before);
    const value = read(entry.text);
    const text = written(entry.text);
    // What stood there before is sent, too, where something else may be stored by now.
    const isBack = !!unheard && !sending && text === known;
    if (!isBack && (text === known || text === shown)) {
      if (!sending) put(id, null);
      return true;
    }
    if (!value) return keep(wt('hg.pj_max'));
    const lock = lockOf(day);
    if (lock) return keep(lock);
    // With a second try he means to replace it.
    if (shown !== known && !unheard?.includes(shown))
      return keep(`${t('Bu arada başkası kaydetti')}: ${shown || '—'}`, shown);
    put(id, { ...entry, known: text, sending: sending + 1, error: undefined });
    send(id, { worker, day, value, before });
    return true;
  }

  async function send(id: string, change: CellChange) {
    note.write('');
    let error = '';
    let isDeclined = false;
    let unheard: readonly string[] | undefined;
    const said = await host.send(change).catch(failure => {
      error = messageOf(failure);
      isDeclined = failure instanceof Declined;
      const before = typed.read()[id]?.unheard;
      unheard = mayBeDone(failure) ? [...(before ?? []), cellText(change.value)] : before;
      return '';
    });
    note.write(said);
    setTimeout(() => note.read() === said && note.write(''), NOTE_MS);
    const entry = typed.read()[id];
    if (!entry) return;
    const sending = entry.sending - 1;
    const isDone = !error && !sending && written(entry.text) === entry.known;
    const failed = error && !sending && { known: cellText(change.before), error, isDeclined };
    put(id, isDone ? null : { ...entry, sending, ...failed, unheard });
    if (error && !isDeclined && !here.isOpen) say(t('İşlem tamamlanamadı'), `${titleOf(id)}: ${error}`);
  }

  /** Opens a neighbour, so many days and members further. */
  function go(id: string, byDays: number, byWorkers: number) {
    const { worker, day } = cellOf(id);
    const { workers, days, lockOf } = host;
    const nextWorker = workers[workers.indexOf(worker) + byWorkers];
    const nextDay = days[days.indexOf(day) + byDays];
    if (nextWorker && nextDay && !lockOf(nextDay)) open(cellId(nextWorker, nextDay));
  }

  /** Whose cell it is, and of which day. */
  function titleOf(id: string) {
    const { worker, day } = cellOf(id);
    const { name = '' } = host.month.team.find(({ worker_id }) => worker_id === worker) ?? {};
    return `${name} · ${fmtD(day)}`;
  }

  const first = (isMeant: (entry: Typed, day: string) => boolean) =>
    Object.entries(typed.read()).find(([id, entry]) => isMeant(entry, cellOf(id).day))?.[0];

  return {
    typed,
    hand,
    note,
    here,
    select: (day: string) => host.select(day),
    touch,
    open,
    type,
    save,
    /** The user asks for it. */
    saveAgain(id: string) {
      type(id, typed.read()[id]?.text ?? '');
      save(id);
    },
    go,
    titleOf,
    drop: (id: string) => put(id, null),
    /** The days on which something is typed for a worker. */
    typedDays: (worker: string) =>
      Object.keys(typed.read())
        .map(cellOf)
        .filter(cell => cell.worker === worker)
        .map(({ day }) => day)
        .join(),
    /** False when something has to stay. */
    saveAll: () => Object.keys(typed.read()).filter(id => !save(id)).length === 0,
    /** The first cell of these days, or of all, whose text was refused. */
    wrong: (days?: readonly string[]) =>
      first(({ error, isDeclined }, day) => !!error && !isDeclined && (!days || days.includes(day))),
    /** The first cell of these days whose new value was given up for want of a reason. */
    declined: (days: readonly string[]) => first(({ isDeclined }, day) => !!isDeclined && days.includes(day)),
    isStuck: () => Object.values(typed.read()).some(isStuck),
    forget: () => typed.write(Object.fromEntries(Object.entries(typed.read()).filter(([, entry]) => !isStuck(entry)))),
  };
}
