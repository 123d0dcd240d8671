import { sum } from '../sum';
import type { Day, Job } from './records';

type Types = Record<string, number>;

const total = (types: Types) => sum(Object.values(types), hours => hours);

const entriesOf = (day: Day, worker_id: string) => day.entries.filter(entry => entry.worker_id === worker_id);

const presentIn = (day: Day, worker_id: string) => day.worker_hours[worker_id] ?? 0;

const unsplitIn = (day: Day, worker_id: string) =>
  presentIn(day, worker_id) - sum(entriesOf(day, worker_id), entry => entry.hours);

/** Less time than was split over his work shortens all of it. */
export function setHours(day: Day, worker_id: string, hours: number) {
  const before = sum(entriesOf(day, worker_id), entry => entry.hours);
  const part = before > hours ? hours / before : 1;
  day.entries = day.entries
    .map(entry => (entry.worker_id === worker_id ? { ...entry, hours: entry.hours * part } : entry))
    .filter(entry => entry.hours > 0);
  if (hours) day.worker_hours[worker_id] = hours;
  else delete day.worker_hours[worker_id];
}

/** Parts have a stage of their own, and waiting has none. */
const isUnstaged = ({ item_kind, stage_key }: Job) => !stage_key && ['other', 'type'].includes(item_kind);

export const lacksStage = (day: Day, worker_id: string) =>
  unsplitIn(day, worker_id) > 0.005 || entriesOf(day, worker_id).some(isUnstaged);

/** Only hours without a stage get one: what he did of another stage stays there. */
export function giveStage(day: Day, worker_id: string, stage_key: string, item_label: string) {
  const hours = unsplitIn(day, worker_id);
  day.entries = day.entries.map(entry =>
    entry.worker_id === worker_id && isUnstaged(entry) ? { ...entry, stage_key } : entry,
  );
  const job = { item_kind: 'other', item_id: '', item_label, type_key: '', step_key: '', stage_key } as const;
  if (hours > 0.005) day.entries.push({ worker_id, hours, ...job });
}

/** Gives kinds of work their hours. What he did of a kind stays, and takes as long as the kind. */
export function assign(day: Day, worker_id: string, types: Types, nameOf: (type: string) => string) {
  const own = entriesOf(day, worker_id);
  const hoursOf = (type: string) => sum(own, entry => (entry.type_key || '') === type && entry.hours);
  const rest = presentIn(day, worker_id) - total(types);
  const wanted: Types = { '': Math.max(0, Math.min(rest, hoursOf(''))), ...types };
  const kept = own.map(entry => {
    const type = entry.type_key || '';
    return { ...entry, hours: (entry.hours * (wanted[type] ?? 0)) / hoursOf(type) };
  });
  // His hours were booked on a stage before anybody said what he did.
  const stage_key = own.find(entry => !entry.type_key)?.stage_key ?? '';
  const added = Object.entries(types)
    .filter(([type]) => !hoursOf(type))
    .map(([type, hours]) => {
      const job = { item_kind: 'type', item_id: type, item_label: nameOf(type), type_key: type } as const;
      return { worker_id, hours, ...job, step_key: '', stage_key };
    });
  const others = day.entries.filter(entry => entry.worker_id !== worker_id);
  day.entries = [...others, ...[...kept, ...added].filter(({ hours }) => hours > 0)];
}

function typesIn(day: Day, worker_id: string): Types {
  const types: Types = {};
  for (const { type_key, hours } of entriesOf(day, worker_id)) {
    if (type_key) types[type_key] = (types[type_key] ?? 0) + hours;
  }
  return types;
}

/**
 * The timesheet has one split for someone's whole day, which may have several records. What extra work holds stays there.
 * The main record gets the rest, and what has no room in it goes to hours of the extra work that are still free. Answers
 * with the records that change.
 */
export function shareOut(records: Day[], worker_id: string, types: Types): Map<Day, Types> {
  const left = { ...types };
  const extra = records.filter(({ sub }) => sub);
  const held = new Map(extra.map(day => [day, typesIn(day, worker_id)]));
  for (const own of held.values()) {
    for (const [type, hours] of Object.entries(own)) left[type] = Math.max(0, (left[type] ?? 0) - hours);
  }
  const shares = new Map<Day, Types>();
  for (const day of [...records.filter(({ sub }) => !sub), ...extra]) {
    const own = { ...held.get(day) };
    let room = presentIn(day, worker_id) - total(own);
    if (room < 0.005) continue;
    shares.set(day, own);
    for (const [type, hours] of Object.entries(left)) {
      const taken = Math.max(0, Math.min(hours, room));
      left[type] = hours - taken;
      room -= taken;
      if (taken) own[type] = (own[type] ?? 0) + taken;
    }
  }
  return shares;
}
