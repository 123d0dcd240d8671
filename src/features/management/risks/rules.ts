import { amountParse, amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { ViewState } from '../records';

/** What is typed, by the name of its field: "slip 0", "slip 1", "gen early", "ton 1". */
type Form = Record<string, string>;

/** The tonnages that divide small projects from large ones. */
export const LIMITS = [1, 2, 3, 4];

const MOST_TONNES = 100_000;

export const formOf = ({ th, gen, ton }: ViewState): Form =>
  Object.fromEntries([
    ...(th ?? []).flatMap(({ k, v }) => v.map((limit, i) => [`${k} ${i}`, amountText(limit)])),
    ...Object.entries(gen ?? {}).map(([key, value]) => [`gen ${key}`, amountText(value)]),
    ...LIMITS.map(n => [`ton ${n}`, amountText(ton?.[n - 1])]),
  ]);

export const labelsOf = ({ th, gen }: ViewState): Form =>
  Object.fromEntries([
    ...(th ?? []).flatMap(({ k }) =>
      ['o', 'y'].map((level, i) => [`${k} ${i}`, dotted(wt(`yn.r.${k}`), wt(`yn.lv.${level}`))]),
    ),
    ...Object.keys(gen ?? {}).map(key => [`gen ${key}`, wt(`yn.rules.g_${key}`)]),
    ...LIMITS.map(n => [`ton ${n}`, wt('yn.ton.set_lim', { n })]),
  ]);

export const tonnagesIn = (form: Form) => LIMITS.flatMap(n => amountParse(form[`ton ${n}`]) ?? []);

export const isRising = (tonnages: number[]) =>
  tonnages.length > 0 && tonnages.every((each, i) => each >= 1 && each <= MOST_TONNES && each > (tonnages[i - 1] ?? 0));

/** As the server takes them; null for an empty field. */
export const bodyOf = (form: Form, { th, gen }: ViewState) => ({
  th: Object.fromEntries((th ?? []).map(({ k }) => [k, [0, 1].map(i => amountParse(form[`${k} ${i}`]))])),
  gen: Object.fromEntries(Object.keys(gen ?? {}).map(key => [key, amountParse(form[`gen ${key}`])])),
  ton: tonnagesIn(form),
});
