import { sum, toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { nameOf } from '@/steel/names';
import { addItem, type DayForm, type DayItem, equalSplit, type NewItem, partKey, withSteps } from '../dayForm';
import type { DayPart, DayPartList, DayStep, WorkType } from '../records';

export const typeName = (type: WorkType) => nameOf(type, ['tr', 'de']) || type.type_key;

/** In place of a kind of work. */
export const WAITING = '_wait';

export type OtherWork = {
  text: string;
  /** A kind of work, `WAITING`, or empty. */
  type: string;
  /** What was waited for. */
  hind: string;
};

/** Work on no part; null while nothing says what it was. */
export function otherItem({ text, type, hind }: OtherWork, types: readonly WorkType[]): NewItem | null {
  const label = text.trim();
  if (type === WAITING) return { kind: 'wait', id: hind, label: label || wt('day.k_wait') };
  const known = types.find(({ type_key }) => type_key === type);
  if (label) return { kind: 'other', id: '', label, type_key: type };
  return known ? { kind: 'type', id: type, label: typeName(known), type_key: type } : null;
}

/** Waiting for one thing stays one item: what is written of it the second time goes behind the first. */
export function addOther(form: DayForm, other: NewItem) {
  const item = addItem(form, other);
  if (!item.label.includes(other.label)) item.label += `, ${other.label}`;
}

/** "Hallenstütze · Profilstahl · 4.517 kg" */
export const partText = ({ descr, type_key, kg }: DayPart, { type_names }: DayPartList) =>
  dotted(descr, type_names[type_key ?? ''] ?? type_key, toNumber(kg) > 0 && `${numberText(kg)} kg`);

export const isPart = ({ kind }: Pick<DayItem, 'kind'>) => kind === 'pos' || kind === 'group';

/** How long all of them together worked on an item. */
export const hoursOn = ({ alloc }: DayForm, item: string) =>
  rounded(
    sum(Object.values(alloc), own => own[item] ?? 0),
    2,
  );

/** What counts of a percentage that someone types. */
export const wholePercent = (value: number | '') => Math.min(100, Math.max(0, Math.round(Number(value))));

/** How far a step is from now on. Only what differs from the part is kept; who gets ahead has worked on it. */
export function setPercent({ progress }: DayForm, item: DayItem, part: DayPart, step: string, percent: number) {
  const now = toNumber(part.pct[step]);
  const { [step]: _, ...others } = progress[partKey(part)] ?? {};
  progress[partKey(part)] = percent === now ? others : { ...others, [step]: percent };
  if (percent > now) withSteps(item, [step]);
}

export function toggleStep(item: DayItem, step: string) {
  if (item.steps.includes(step)) item.steps = item.steps.filter(each => each !== step);
  else withSteps(item, [step]);
}

/** With its percentages. Whoever worked on it has more time for his other items. */
export function removeItem(form: DayForm, item: DayItem) {
  form.items = form.items.filter(({ key }) => key !== item.key);
  delete form.progress[partKey(item)];
  for (const [worker, own] of Object.entries(form.alloc)) {
    if (!(item.key in own)) continue;
    delete own[item.key];
    equalSplit(form, worker);
  }
}

/** Each phase that was worked on gets as much of the hours. */
export function hoursByPhase(hours: number, worked: readonly DayStep[]): [phase: string, hours: number][] {
  const phases = [...new Set(worked.flatMap(({ phase_name }) => phase_name || []))];
  return phases.map(phase => [phase, hours / phases.length]);
}
