import type { AwCertWarning, AwGroupKey, AwGroupWork, AwPerson, AwPiece } from '@/features/work/board/records';
import { days } from '../../daily/days';
import { certName } from '../../people/certTypes';
import { certOf, holds, people } from '../../people/people';
import type { Person } from '../../people/records';
import type { State } from '../../state';
import type { Unit } from '../../steel/figures';
import { store } from '../../store';
import { sum } from '../../sum';
import { type Column, topOf } from '../columns';
import { keyOf, round } from '../figures';
import type { Looker } from '../rights';
import { GROUP_KEYS, GROUPS } from './checks';

/** What was set by hand for the work on a piece. Without people, those who booked hours on it count. */
type Crew = { people?: number[]; by?: string; at?: string; start: string | null; end: string | null };

/** By "g:g3|2|weld". */
export const crews = store((_, _pid: number) => new Map<string, Crew>());

/** Tells who does what on the pieces of a part, and since when. */
export function groupFinder({ state, pid, steel, user }: Looker, columns: Column[]) {
  const byHand = crews(state, pid);
  const booked = workersOn(state, pid, columns);
  const persons = new Map(people(state).map(person => [person.person_id, person]));

  return (unit: Unit, own: Column[]) => {
    const key = keyOf(unit);
    const marks = steel.marks[unit.kind][unit.record.id];
    const groups = GROUP_KEYS.flatMap(group => {
      const steps = own.filter(step => topOf(step) === GROUPS[group].step);
      if (!steps.length) return [];
      const begun = steps.flatMap(step => marks?.[step.key]?.hist.map(([day]) => day ?? '') ?? []).sort();
      const ended = steps.map(step => marks?.[step.key]?.done_at ?? '').sort();
      const weight = sum(steps, step => step.weight) || 1;
      return [{ group, steps, weight, as: begun[0], ae: ended[0] && ended.at(-1) }];
    });

    // Most pieces of a part are alike.
    let last: { values: AwPiece['st']; works: AwPiece['g'] } | undefined;
    return (k: number, values: AwPiece['st']): AwPiece['g'] => {
      const isOwn = groups.some(({ group }) => byHand.has(`${key}|${k}|${group}`));
      if (!isOwn && last?.values === values) return last.works;
      const all = groups.map(({ group, steps, weight, as, ae }): [AwGroupKey, AwGroupWork] => {
        const crew = byHand.get(`${key}|${k}|${group}`);
        const chosen = crew?.people?.flatMap(id => persons.get(id) ?? []);
        const team = chosen ?? booked.get(`${key}|${group}`) ?? [];
        const work = {
          p: team.map(({ name }) => name),
          s: crew?.start ?? as,
          e: crew?.end ?? ae,
          as,
          ae,
          fix: !!(crew?.start || crew?.end),
          pct: round(sum(steps, step => step.weight * Number(values[step.key])) / weight),
          w: (chosen ?? []).flatMap((person): AwCertWarning[] => {
            const lack = lackOf(state, person, group, user.lang);
            return lack ? [{ n: person.name, ...lack, by: crew?.by, at: crew?.at }] : [];
          }),
        };
        return [group, work];
      });
      const works = Object.fromEntries(all);
      if (!isOwn) last = { values, works };
      return works;
    };
  };
}

/** Who has booked hours on the work of a group, by "g:g3|weld": the people of its trade, as far as there are any. */
function workersOn(state: State, pid: number, columns: Column[]): Map<string, Person[]> {
  const groups = new Map(
    columns.map(column => [column.key, GROUP_KEYS.find(group => GROUPS[group].step === topOf(column))]),
  );
  const persons = new Map(people(state).map(person => [person.worker_id, person]));
  const found = new Map<string, { group: AwGroupKey; team: Set<Person> }>();
  for (const { area, entries } of days(state, pid)) {
    if (area !== 'shop') continue;
    for (const { item_kind, item_id, step_key, worker_id } of entries) {
      const person = persons.get(worker_id);
      for (const step of (step_key ?? '').split(',')) {
        const group = groups.get(step);
        if (!group || !person) continue;
        const key = `${item_kind === 'group' ? 'g' : 'p'}:${item_id}|${group}`;
        const work = found.get(key) ?? { group, team: new Set() };
        work.team.add(person);
        found.set(key, work);
      }
    }
  }
  return new Map(
    [...found].map(([key, { group, team }]) => {
      const skilled = [...team].filter(({ trade }) => trade === GROUPS[group].trade);
      return [key, skilled.length ? skilled : [...team]];
    }),
  );
}

/** The certificate that someone lacks for the work of a group. */
export function lackOf(state: State, person: Person, group: AwGroupKey, lang?: string): AwPerson['w'] {
  const { cert } = GROUPS[group];
  if (!cert || holds(person, cert)) return null;
  return { c: certName(state, cert, lang), u: certOf(person, cert)?.valid_until };
}
