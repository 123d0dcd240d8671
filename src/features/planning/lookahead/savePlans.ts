import { asSeen } from '@/core/asSeen';
import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { type Dates, type Phase, type PlanPart, planned, plansIn, warningsOf } from './bulk';
import type { LookaheadData } from './records';

const MOST_WARNINGS = 12;

type Job = {
  pid: number;
  parts: PlanPart[];
  phase: Phase;
  typed: Dates;
  /** What the user saw, and the same afresh. */
  shown: LookaheadData;
  look: () => Promise<LookaheadData>;
  /** Asked before each part, with "3 / 12". */
  goesOn: (progress: string) => boolean;
};

/** Plans the parts one after another. Gives those that are left, and why; undefined when the user would rather not. */
export async function savePlans({ pid, parts, phase, typed, shown, look, goesOn }: Job) {
  const { start, end } = typed;
  if (!parts.length) throw new Error(t('Önce parça seçin.'));
  if (!start && !end) throw new Error(t('Başlangıç ya da bitiş tarihi seçin.'));
  check(typed);

  const seen = plansIn(shown);
  const warnings = new Map(parts.map(part => [part.key, warningsOf(seen, part, phase, typed)]));
  if (!(await isAccepted(parts, warnings))) return undefined;

  let now = shown;
  const left = new Set(parts.map(({ key }) => key));
  const failures: string[] = [];

  async function send(due: readonly string[]) {
    const isDue = new Set(due);
    const todo = parts.filter(({ key }) => isDue.has(key));
    for (const key of left) if (!isDue.has(key)) left.delete(key);
    const plans = plansIn(now);
    for (const [i, part] of todo.entries()) {
      if (!goesOn(`${numberText(i + 1)} / ${numberText(todo.length)}`)) break;
      const { key, kind, id, label } = part;
      try {
        const dates = planned(plans, part, phase, typed);
        check(dates);
        const path = `/api/part.php?pid=${pid}&kind=${kind}&id=${encodeURIComponent(id)}&a=plan`;
        await api(path, { phase, ...dates, ...(warnings.get(key) && { hold_ack: 1 }) });
        left.delete(key);
      } catch (error) {
        failures.push(`${label}: ${messageOf(error)}`);
        // The next one would fare no better.
        if (['net', 'auth'].includes(failureOf(error).kind)) break;
      }
    }
    return { left, failures };
  }

  const done = await asSeen({
    shown,
    async look() {
      now = await look();
      return now;
    },
    read(data) {
      const plans = plansIn(data);
      const factsOf = (part: PlanPart) => {
        const old = plans(part, phase);
        return { start: start && old.start, end: end && old.end, warning: warningsOf(plans, part, phase, typed) };
      };
      return Object.fromEntries(parts.map(part => [part.key, factsOf(part)]));
    },
    wanted: Object.fromEntries(parts.map(({ key }) => [key, { start, end, warning: warnings.get(key) }])),
    send,
    tell: fact => `${parts.find(({ key }) => key === fact)?.label}: ${t('Bu arada başkası kaydetti')}`,
  });
  return done ?? { left: new Set<string>(), failures };
}

function check({ start, end }: Dates) {
  if (start && end && end < start) throw new Error(t('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.'));
}

async function isAccepted(parts: PlanPart[], warnings: ReadonlyMap<string, string>) {
  const lines = parts.flatMap(({ key, label }) => (warnings.get(key) ? [`${label}: ${warnings.get(key)}`] : []));
  if (!lines.length) return true;
  const more = lines.length - MOST_WARNINGS;
  const shown = lines.slice(0, MOST_WARNINGS);
  if (more > 0) shown.push(t('… ve {n} parça daha', { n: numberText(more) }));
  return confirm(t('Uyarılarla kaydedilsin mi?'), shown.join('\n'), t('Yine de kaydet'));
}
