import { ask } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { equalSplit } from '../dayForm';
import type { DayHost } from '../host';
import type { DayRecord, DayWorker } from '../records';
import { missingOn, setAway, setHours, setPresent, usualHours } from './hours';
import { absenceText, certText, presentOk } from './presentOk';

/** Those of the crew who were there on the earlier day that can be copied. */
export const earlierCrew = ({ record: { prev_crew }, crew }: Pick<DayHost, 'record' | 'crew'>): DayWorker[] =>
  Object.keys(prev_crew?.hours ?? {}).flatMap(worker => crew.find(({ worker_id }) => worker_id === worker) ?? []);

/** Why someone may not be there, or may not work. */
function concerns({ absent, cert_warn }: DayRecord, { worker_id }: DayWorker): string {
  const cert = cert_warn[worker_id];
  const away = absent[worker_id]?.[0];
  return [cert?.level === 'bad' && certText(cert), away && absenceText(away)].filter(Boolean).join(', ');
}

/** Who was there, and how long. */
export const crewDeeds = (now: () => DayHost) => ({
  /** Asks when there is something to know of him. */
  async toggle(worker: DayWorker) {
    const { form, record, edit } = now();
    const { worker_id } = worker;
    if (worker_id in form.work) edit(draft => setAway(draft, worker_id));
    else if (await presentOk(record, worker)) {
      now().edit(draft => setPresent(draft, worker_id, usualHours(record)));
    }
  },

  setHours(worker: string, hours: number) {
    now().edit(draft => setHours(draft, worker, hours));
  },

  setShare(worker: string, item: string, hours: number) {
    now().edit(draft => {
      draft.alloc[worker] = { ...draft.alloc[worker], [item]: hours };
    });
  },

  allPresent() {
    const { crew, record, edit } = now();
    edit(draft => {
      for (const { worker_id } of crew) {
        if (!(worker_id in draft.work)) setPresent(draft, worker_id, usualHours(record));
      }
    });
  },

  allOnAll() {
    now().edit(draft => {
      for (const worker of missingOn(draft)) setPresent(draft, worker, draft.work[worker] ?? 0);
    });
  },

  splitEqually() {
    now().edit(draft => {
      for (const worker of Object.keys(draft.work)) equalSplit(draft, worker);
    });
  },

  async copyEarlier() {
    const { record } = now();
    const all = earlierCrew(now());
    const doubtful = all.filter(worker => concerns(record, worker));
    const others = all.filter(worker => !doubtful.includes(worker));
    const answer =
      !doubtful.length ||
      (await ask<boolean | string>({
        title: wt('day.copy_w_t'),
        msg: wt('day.copy_w_q', {
          l: doubtful.map(worker => `${worker.name} (${concerns(record, worker)})`).join('; '),
        }),
        buttons: [
          { text: t('Vazgeç'), value: false, kind: 'secondary' },
          { text: wt('day.copy_all'), value: true, kind: 'secondary' },
          { text: wt('day.copy_skip', { n: others.length }), value: 'others', kind: 'primary' },
        ],
      }));
    if (!answer) return;
    now().edit(draft => {
      for (const { worker_id } of answer === 'others' ? others : all) {
        setPresent(draft, worker_id, toNumber(record.prev_crew?.hours[worker_id]) || usualHours(record));
      }
    });
  },
});

export type CrewDeeds = ReturnType<typeof crewDeeds>;
