import { sum, toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { groupCompany } from '@/shared/rich/companies';
import type { DayEntry, DayPart, DayPartList, DayRecord, DaySaveBody, DayWorker } from './records';

/** Something that was worked on. */
export type DayItem = DaySaveBody['items'][number] & {
  /** `itemKey`: there is one item of a key in a form. */
  key: string;
  /** Somebody has entered progress of this part for the day. */
  auto?: boolean;
};

/** A day as it is being filled in. Functions that take a form to change it get a copy of the one on screen. */
export type DayForm = {
  items: DayItem[];
  /** Hours of everyone who was there. */
  work: Record<string, number>;
  /** By worker: his hours on each item he worked on, by the item's key. Everyone in `work` stands here too. */
  alloc: Record<string, Record<string, number>>;
  note: string;
  /** New percentages by part key and step, as far as they differ from the part's. */
  progress: Record<string, Record<string, number>>;
};

export const copyOf = (form: DayForm): DayForm => JSON.parse(JSON.stringify(form));

/** Hours and shares of them are kept to a hundredth; one more or less is no difference. */
export const differ = (a: number, b: number) => Math.abs(a - b) > 0.01 + 1e-9;

export const partKey = ({ kind, id }: { kind: string; id: string }) => `${kind}:${id}`;

/** Jobs in words are told apart by their words, everything else by its id. */
const itemKey = ({ kind, id, label }: Pick<DayItem, 'kind' | 'id' | 'label'>) =>
  `${kind}:${id}:${kind === 'other' || kind === 'type' ? label : ''}`;

export const partsByKey = (list: DayPartList | null | undefined) =>
  new Map<string, DayPart>(list?.parts.map(part => [partKey(part), part]));

/** What a part is found by. */
export const searchText = ({ label, descr, type_key }: DayPart, typeNames: DayPartList['type_names']) =>
  foldTr([label, descr, typeNames[type_key ?? '']].join(' '));

/** In %: the mean of the steps that the part has; null without any. */
export function completion({ pct, off }: DayPart, steps: DayPartList['steps']): number | null {
  let [all, own] = [0, 0];
  for (const { key } of steps) {
    if (off.includes(key)) continue;
    all += toNumber(pct[key]);
    own++;
  }
  return own ? all / own : null;
}

export const isFinished = (part: DayPart, steps: DayPartList['steps']) => toNumber(completion(part, steps)) >= 99.95;

/** Hours as all records of days write them: 8, 7,5 and 7,25. */
export function shortHours(hours: number): string {
  const hundredths = Math.round(hours * 100);
  return numberText(hours, hundredths % 100 === 0 ? 0 : hundredths % 50 === 0 ? 1 : 2);
}

/** A day has a record for each area, and in a group for each company. */
export const recordName = ({ area, site }: Pick<DayRecord, 'area' | 'site'>) =>
  [wt(`common.${area}`), groupCompany(site)].filter(Boolean).join(' ');

export const itemsOf = ({ items, alloc }: DayForm, worker: string) =>
  items.filter(({ key }) => key in (alloc[worker] ?? {}));

export const allocSum = ({ alloc }: DayForm, worker: string) =>
  rounded(
    sum(Object.values(alloc[worker] ?? {}), hours => hours),
    2,
  );

/** More hours stand on someone's items than he was there. */
export function isOver(form: DayForm, worker: string) {
  const [present, split] = [form.work[worker] ?? 0, allocSum(form, worker)];
  return split > present && differ(split, present);
}

/** The crew of the record, with those of the other company who are in the form. */
export const crewOf = ({ team, team_other }: DayRecord, { work }: DayForm): DayWorker[] => [
  ...team,
  ...team_other
    .filter(({ worker_id }) => worker_id in work && !team.some(member => member.worker_id === worker_id))
    .map(worker => ({ ...worker, other: true })),
];

export function totalsOf(form: DayForm) {
  const present = Object.keys(form.work);
  return {
    people: present.length,
    hours: rounded(
      sum(Object.values(form.work), hours => hours),
      2,
    ),
    items: form.items.length,
    /** Hours that stand on no item. */
    unsplit: rounded(
      sum(present, worker => Math.max(0, (form.work[worker] ?? 0) - allocSum(form, worker))),
      2,
    ),
    /** Those who were there and worked on nothing. */
    idle: present.filter(worker => !itemsOf(form, worker).length),
  };
}

/** Splits someone's hours over his items in full quarters; the last one gets the rest. */
export function equalSplit(form: DayForm, worker: string) {
  const keys = itemsOf(form, worker).map(({ key }) => key);
  const hours = form.work[worker] ?? 0;
  const share = Math.floor((hours / keys.length) * 4) / 4;
  const rest = rounded(hours - share * (keys.length - 1), 2);
  form.alloc[worker] = Object.fromEntries(keys.map((key, i) => [key, i < keys.length - 1 ? share : rest]));
}

/** Puts everyone who is there on an item and splits his hours anew. */
function assignPresent(form: DayForm, { key }: DayItem) {
  for (const worker of Object.keys(form.work)) {
    form.alloc[worker] = { ...form.alloc[worker], [key]: 0 };
    equalSplit(form, worker);
  }
}

export type NewItem = Pick<DayItem, 'kind' | 'id' | 'label'> & {
  type_key?: string | null;
  steps?: string[];
  stage?: string;
};

const itemFrom = ({ kind, id, label, type_key, steps = [], stage }: NewItem): DayItem => ({
  key: itemKey({ kind, id, label }),
  kind,
  id,
  label,
  type_key: type_key ?? '',
  steps: [...new Set(steps)],
  stage: stage ?? '',
});

/** Adds what isn't there yet as the first item, with everyone on it. One that is there gets the steps it lacks. */
export function addItem(form: DayForm, item: NewItem): DayItem {
  const known = form.items.find(({ key }) => key === itemKey(item));
  if (known) return withSteps(known, item.steps);
  const added = itemFrom(item);
  form.items.unshift(added);
  assignPresent(form, added);
  return added;
}

export function withSteps(item: DayItem, steps: string[] = []): DayItem {
  item.steps = [...new Set([...item.steps, ...steps])];
  return item;
}

/** Nobody is split who isn't there, and everyone's shares are his hours. */
export function settle(form: DayForm): DayForm {
  form.alloc = Object.fromEntries(Object.keys(form.work).map(worker => [worker, form.alloc[worker] ?? {}]));
  for (const [worker, hours] of Object.entries(form.work)) {
    if (differ(allocSum(form, worker), hours)) equalSplit(form, worker);
  }
  return form;
}

/** What was booked, in the words of a save. */
export type Booked = Pick<DaySaveBody, 'items' | 'alloc' | 'work' | 'note'>;

/** The form that a save was made from, but for the percentages. */
export const formOf = (body: Booked): DayForm => settle(unsettled(body));

function unsettled({ items, alloc, work, note }: Booked): DayForm {
  const form: DayForm = { items: [], work: { ...work }, alloc: {}, note, progress: {} };
  const places = items.map(item => {
    const known = form.items.find(({ key }) => key === itemKey(item));
    if (!known) form.items.push(itemFrom(item));
    return itemKey(item);
  });
  for (const { worker_id, item, hours } of alloc) {
    const key = places[item];
    if (key === undefined) continue;
    const own = form.alloc[worker_id] ?? {};
    form.alloc[worker_id] = { ...own, [key]: rounded((own[key] ?? 0) + hours, 2) };
  }
  return form;
}

const itemIn = ({ item_kind, item_id, item_label, type_key, step_key, stage_key }: DayEntry) => ({
  kind: item_kind,
  id: item_id ?? '',
  label: item_label ?? '',
  type_key: type_key ?? '',
  steps: (step_key ?? '').split(',').filter(Boolean),
  stage: stage_key ?? '',
});

/** What the server has of a day. */
export function bookedIn({ entries, worker_hours, day }: DayRecord): Booked {
  const work: Booked['work'] = {};
  for (const { worker_id, hours } of entries) work[worker_id] = rounded((work[worker_id] ?? 0) + toNumber(hours), 2);
  for (const [worker, hours] of Object.entries(worker_hours)) {
    if (toNumber(hours) > (work[worker] ?? 0)) work[worker] = rounded(toNumber(hours), 2);
  }
  return {
    items: entries.map(itemIn),
    alloc: entries.map(({ worker_id, hours }, item) => ({ worker_id, item, hours: toNumber(hours) })),
    work,
    note: day?.note ?? '',
  };
}

/** The form over a record, with the parts that got ahead on the day. */
export function fromDay(record: DayRecord, parts: ReadonlyMap<string, DayPart>): DayForm {
  const form = unsettled(bookedIn(record));
  for (const { steps, ...part } of record.progressed) {
    const item = { ...itemFrom({ ...part, steps }), auto: true };
    const known = form.items.find(({ key }) => key === item.key);
    const maker = parts.get(partKey(part))?.site;
    if (known) withSteps(known, steps);
    else if (!record.site || !maker || maker === record.site) {
      form.items.push(item);
      if (!record.entries.length) assignPresent(form, item);
    }
  }
  return settle(form);
}
