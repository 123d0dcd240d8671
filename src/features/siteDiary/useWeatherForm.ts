import { useState } from 'react';
import { mergeRows } from '@/core/mergeRows';
import { decimalText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { DiaryHost } from './host';
import type { DiaryDay, DiaryWeek } from './records';
import { postChange } from './requests';

/** Its key is the time of day. */
export type SlotForm = { key: string; s: string; c: string; w: string; p: string };

const TIMES = ['07:00', '12:00', '16:00'];
const NOTHING = TIMES.map((key): SlotForm => ({ key, s: 'cloudy', c: '', w: '', p: '' }));

/** By hand there are always three. */
export function slotsOf({ wx }: Pick<DiaryDay, 'wx'>): SlotForm[] {
  if (wx?.slots.length !== TIMES.length) return NOTHING;
  return wx.slots.map(({ t, s, c, w, p }) => ({ key: t, s, c: `${c ?? ''}`, w: `${w ?? ''}`, p: decimalText(p) }));
}

export type WeatherForm = ReturnType<typeof useWeatherForm>;

/** The weather of the day on screen, as somebody enters it by hand. */
export function useWeatherForm({ pid, week, day, look, send, tell }: DiaryHost) {
  const { date } = day;
  const record = { slots: slotsOf(day) };
  const { values, isDirty, edit, drop, leave, saveOver } = useDraft(`diary weather ${pid} ${date}`, record);
  const [edited, setEdited] = useState('');

  async function save() {
    await saveOver({
      look,
      read({ days }: DiaryWeek) {
        const now = days.find(each => each.date === date);
        // What the weather service says is nobody's work.
        return now?.wx?.manual ? { slots: slotsOf(now) } : record;
      },
      merge: { slots: mergeRows },
      send: ({ slots }) => {
        const sent = slots.map(({ key, p, ...slot }) => ({ ...slot, p: p.replace(',', '.') }));
        return send(() => postChange(pid, week, 'wx_set', { day: date, slots: sent }));
      },
    });
    setEdited('');
    tell(wt('dy.saved'));
  }

  return {
    slots: values.slots,
    // What was typed before the app was closed shows at once.
    isEditing: !!week.can_write && (isDirty || edited === date),
    begin: () => setEdited(date),
    cancel() {
      drop();
      setEdited('');
    },
    editSlot: (key: string, change: Partial<SlotForm>) =>
      edit({ slots: values.slots.map(slot => (slot.key === key ? { ...slot, ...change } : slot)) }),
    save,
    leave: (go: () => void) =>
      leave(() => {
        setEdited('');
        go();
      }),
  };
}
