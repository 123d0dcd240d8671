import { useState } from 'react';
import { mergeAs } from '@/core/mergeAs';
import { amountText, decimalParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { DiaryHost } from './host';
import type { DiaryDay, DiaryWeek } from './records';

/** Of a time of day: the figures as they are typed. */
export type SlotForm = { t: string; s: string; c: string; w: string; p: string };

const TIMES = ['07:00', '12:00', '16:00'];
const NOTHING = TIMES.map((t): SlotForm => ({ t, s: 'cloudy', c: '', w: '', p: '' }));

/** By hand there are always three. */
function slotsOf({ wx }: Pick<DiaryDay, 'wx'>): SlotForm[] {
  if (wx?.slots.length !== TIMES.length) return NOTHING;
  return wx.slots.map(({ t, s, c, w, p }) => ({ t, s, c: amountText(c), w: `${w ?? ''}`, p: amountText(p) }));
}

/** The same for "05" and "5". */
const read = (slots: SlotForm[]) => JSON.stringify(slots.map(({ s, c, w, p }) => [s, ...[c, w, p].map(decimalParse)]));

export type WeatherForm = ReturnType<typeof useWeatherForm>;

/** The weather of the day on screen, as somebody enters it by hand. */
export function useWeatherForm({ pid, data: week, day, look, send, tell }: DiaryHost) {
  const { date, wx } = day;
  const { values, newer, isDirty, edit, drop, leave, saveOver } = useDraft(`diary weather ${pid} ${date}`, {
    slots: slotsOf(day),
  });
  const [edited, setEdited] = useState('');

  async function save() {
    await saveOver({
      look,
      read({ days }: DiaryWeek) {
        const now = days.find(each => each.date === date);
        // What the weather service says is nobody's work: the form counts as it stands.
        return { slots: now?.wx?.manual ? slotsOf(now) : values.slots };
      },
      merge: { slots: mergeAs(read) },
      send: ({ slots }) => {
        const sent = slots.map(({ s, c, w, p }) => ({ s, c, w, p: p.replace(',', '.') }));
        return send('wx_set', { day: date, slots: sent });
      },
    });
    setEdited('');
    tell(wt('dy.saved'));
  }

  return {
    slots: values.slots,
    // What was typed before the app was closed shows at once.
    isEditing: !!week.can_write && (isDirty || edited === date),
    /** What a colleague has entered meanwhile. */
    newer: newer.slots && wx?.manual && read(newer.slots) !== read(values.slots) ? wx.slots : undefined,
    begin: () => setEdited(date),
    cancel() {
      drop();
      setEdited('');
    },
    editSlot: (place: number, change: Partial<SlotForm>) =>
      edit({ slots: values.slots.map((slot, i) => (i === place ? { ...slot, ...change } : slot)) }),
    save,
    leave: (go: () => void) =>
      leave(() => {
        setEdited('');
        go();
      }),
  };
}
