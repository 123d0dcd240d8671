import { Keyboard } from 'react-native';
import { toggleOn, usualHours } from '../crew/hours';
import { presentOk } from '../crew/presentOk';
import { addItem, type DayForm, type DayItem, type NewItem, partKey } from '../dayForm';
import type { DayHost } from '../host';
import type { DayPart, DayWorker } from '../records';
import { addOther, removeItem, setPercent, toggleStep } from './itemRules';

/** What the crew worked on. Items go by their keys. */
export function itemDeeds(now: () => DayHost) {
  const change = (key: string, deed: (item: DayItem, form: DayForm) => void) =>
    now().edit(form => {
      const item = form.items.find(each => each.key === key);
      if (item) deed(item, form);
    });

  return {
    /** Its card opens, also when it is there already. */
    addPart({ kind, id, label, type_key }: DayPart) {
      Keyboard.dismiss();
      now().edit(form => now().setOpenItem(addItem(form, { kind, id, label, type_key }).key));
    },
    addOther: (other: NewItem) => now().edit(form => addOther(form, other)),
    remove: (key: string) => change(key, (item, form) => removeItem(form, item)),
    toggleStep: (key: string, step: string) => change(key, item => toggleStep(item, step)),
    setPercent: (key: string, step: string, percent: number) =>
      change(key, (item, form) => {
        const part = now().parts.get(partKey(item));
        if (part) setPercent(form, item, part, step, percent);
      }),
    setStage: (key: string, stage: string) =>
      change(key, item => {
        item.stage = stage;
      }),
    /** Asks before someone joins who wasn't there. */
    async toggleWorker(key: string, worker: DayWorker) {
      const { form, record } = now();
      const { worker_id } = worker;
      if (!(worker_id in form.work) && !(await presentOk(record, worker))) return;
      change(key, (_, draft) => toggleOn(draft, worker_id, key, usualHours(record)));
    },
  };
}

export type ItemDeeds = ReturnType<typeof itemDeeds>;
