import { useEffect, useMemo, useRef } from 'react';
import { useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { held, offline, onSent } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { reuse } from '@/core/reuse';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import type { Area } from '@/steel/records';
import { hoursIn, ownHours } from '../timesheet/ownHours';
import { copyOf, type DayForm, partsByKey } from './dayForm';
import { newDay } from './newDay';
import { belowOf, bodyIn, type DayBase, type OwnDay, shownDay, withoutArrived, withWaiting } from './ownDay';
import { type DayPartList, readDay, readParts } from './records';
import { askDay, askParts, type DayKey, dayName, partsName } from './request';
import { recordKey } from './saving';
import { type KeptData, latestKept, useKept } from './useKept';

type LoadedDay = KeptData & Pick<DayBase, 'record' | 'waiting' | 'askedAt'>;
type LoadedList = KeptData & { list: DayPartList | null };

const ownDays = ownWork<OwnDay | null>(null, 'day', own => (own?.isDirty ? { ...own, isSending: false } : null));

/** The area of the last record, by project: its parts are asked for together with the next day. */
const lastAreas = new Map<number, Area>();

const isUnsent = ({ done }: OfflineItem) => !done;

/** The user's writes of a record that the server hasn't taken, waiting or refused. */
export const unsent = async (key: string) => (await held(key)).filter(isUnsent);

export type OpenDay = ReturnType<typeof useDay>;

/** One record of a day and the parts of its area, under what the user has entered. */
export function useDay(pid: number, asked: DayKey, ask: (day: DayKey) => void) {
  const name = dayName(pid, asked);
  const day = useKept<LoadedDay>(name, {
    ask: () => askDay(pid, asked),
    async read(reply, askedAt) {
      const record = readDay(reply);
      lastAreas.set(pid, record.area);
      return { of: name, record, askedAt, waiting: (await unsent(recordKey(pid, record, asked.sub))).at(-1) };
    },
    nameOf: ({ record: { area, site } }) => dayName(pid, { ...asked, area, site: site ?? '' }),
    async begin() {
      const last = await latestKept(name, asked.date);
      if (!last?.reply) return null;
      const record = readDay(last.reply);
      const waiting = offline.read().pending.flatMap(item => {
        const { date = '', work = {} } = bodyIn(item) ?? {};
        return item.key === recordKey(pid, { ...record, date }, asked.sub) ? { date, hours: work } : [];
      });
      return { reply: newDay(record, asked.date, waiting), at: 0 };
    },
  });
  const record = day.data?.of === name ? day.data.record : null;

  const area = record?.area || asked.area || lastAreas.get(pid);
  const listName = partsName(pid, area);
  const list = useKept<LoadedList>(listName, {
    ask: async () => area && askParts(pid, area),
    read: reply => ({ of: listName, list: reply ? readParts(reply) : null }),
  });

  function baseOf(loaded: LoadedDay | null, known: LoadedList | null): DayBase | null {
    if (loaded?.of !== name || known?.of !== listName || !known.list) return null;
    const own = recordKey(pid, loaded.record, asked.sub);
    const others = offline.read().pending.filter(item => item.pid === pid && !(item.key === own && isUnsent(item)));
    const parts = withWaiting(
      known.list,
      others.flatMap(({ ops, done }) => ops.slice(done)),
    );
    return { ...loaded, list: parts, parts: partsByKey(parts), hours: hoursIn(pid, loaded.record, asked.sub) };
  }

  const { pending, failed } = useLive(offline);
  const writes = pending.map(({ id, done }) => `${id} ${done}`).join();
  const hours = useLive(ownHours(pid, record ?? asked, asked.date));
  const base = useMemo(() => baseOf(day.data, list.data), [day.data, list.data, writes, hours, name, listName]);

  const key = record ? recordKey(pid, record, asked.sub) : '';
  const store = ownDays(key);
  const own = useLive(store);
  const shown = useMemo(() => base && shownDay(base, own), [base, own]);
  const leave = useLeaveGuard(shown?.isDirty === true && !shown.isSending, {
    question: { title: wt('day.leave_t'), msg: wt('day.leave_q'), yes: wt('day.leave_ok') },
    forget: () => store.write(null),
  });

  /** The newest that the server says, or the last that is known. */
  async function reload() {
    await Promise.all([day.reload(), list.reload()]);
    return baseOf(day.latest.current, list.latest.current);
  }

  /** After a save: percentages that the parts have by now are no longer entered. */
  async function reloadSaved() {
    const before = list.latest.current;
    const fresh = await reload();
    const own = store.read();
    if (own?.isDirty && fresh && list.latest.current !== before) store.write(withoutArrived(own, fresh));
  }

  function enter(change: (form: DayForm) => DayForm) {
    if (!base) return;
    const { isNews, ...now } = shownDay(base, store.read());
    const below = isNews ? {} : belowOf(base);
    store.write({ ...now, ...below, form: change(now.form), at: Date.now(), isDirty: true, isSending: false });
  }

  const isOwn = (item: OfflineItem) => item.key === key && isUnsent(item);
  /** The last save waits for a connection. */
  const isWaiting = pending.some(isOwn);
  const refused = failed.find(isOwn);

  const fate = useRef({ key, isWaiting, refused });
  useEffect(() => {
    const before = fate.current;
    fate.current = { key, isWaiting, refused };
    // It was sent, refused or deleted.
    if (before.key === key && !isWaiting && (before.isWaiting || before.refused !== refused)) reloadSaved();
  }, [key, isWaiting, refused]);
  useEffect(() => {
    return onSent(({ kind, pid: project, key: record, ops }, replies) => {
      if (kind !== 'daily' || project !== pid) return;
      // Its percentages stay in view until the parts are there as they are now.
      const sent = ops.filter((_, i) => replies[i]);
      list.setData(known => (known?.list ? { ...known, list: withWaiting(known.list, sent) } : known) as LoadedList);
      if (record === key) reloadSaved();
      else reload();
    });
  }, [key, listName]);

  return {
    pid,
    asked,
    /** Opens another record, unless the user stays with what he has entered. */
    go: (change: Partial<DayKey>) => {
      const { area, site } = record ?? asked;
      return leave(() => ask({ ...asked, area, site: site ?? '', ...change }));
    },
    day,
    list,
    base,
    shown,
    store,
    key,
    isWaiting,
    refused,
    edit: (change: (form: DayForm) => void) =>
      enter(now => {
        const form = copyOf(now);
        change(form);
        return reuse(now, form);
      }),
    editNote: (note: string) => enter(now => ({ ...now, note })),
    reload,
    reloadSaved,
  };
}
