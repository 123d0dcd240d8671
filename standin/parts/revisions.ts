import type { Context } from 'hono';
import type { PartRevNote } from '@/features/parts/part/records';
import { rateOf } from '../finance/finances';
import { seesMoney } from '../finance/rights';
import { type Env, projectId } from '../protocol';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import type { Steel } from '../steel/records';
import { steelOf } from '../steel/request';
import { rightsOf } from '../steel/rights';
import { store } from '../store';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { nameIn } from '../words';
import { findPart, labelOf, type Part } from './part';
import type { RevisionLine } from './records';
import { customerRevisions } from './sample/revisions';

/** The latest first. */
export const revisions = store((state, pid: number) => (pid === HALL ? customerRevisions(state.steel(pid)) : []));

const kgOf = (steel: Steel, { unit, disposition }: RevisionLine) =>
  disposition ? sum(findPart(steel, unit)?.members ?? [], part => part.weight_total_kg) : 0;

/** `/api/partrev.php?a=list&v=2` */
export function listRevisions(c: Context<Env>) {
  const steel = steelOf(c);
  const { state, user } = c.var;
  const pid = projectId(c);
  const revs = revisions(state, pid).map(({ lines, status, ...revision }) => {
    const items = lines.map(({ unit, reset, ...line }) => {
      const part = findPart(steel, unit);
      return {
        ...line,
        unit_label: part ? labelOf(part) : '',
        reset: reset.map(key => ({ name: stepName(steel, key, user.lang) })),
        disp_kg: kgOf(steel, { unit, reset, ...line }),
      };
    });
    const scrapped = items.filter(({ disposition }) => disposition === 'hurda');
    const totals = {
      kg_delta: sum(items, item => item.delta),
      hours: sum(items, item => item.extra_hours),
      hurda_kg: sum(scrapped, item => item.disp_kg),
    };
    return { ...revision, items, totals };
  });
  return { revs, can: rightsOf(state, user, pid).edit === true, rate: seesMoney(user) ? rateOf(state, pid) : null };
}

/** What a step is called, or its key where the project no longer has it. */
export const stepName = ({ steps }: Steel, key: string, lang?: string) =>
  nameIn(steps.find(({ step_key }) => step_key === key) ?? { name_tr: key }, lang);

/** The lines that touch a part: its own, those of its positions, and those of its assembly. */
export function revisionsOf(state: State, pid: number, part: Part, lang?: string): PartRevNote[] {
  const { steel, key, kind, record, members } = part;
  const related = kind === 'group' ? members.map(({ id }) => `pos:${id}`) : [`group:${record.group_id}`];
  return revisions(state, pid).flatMap(({ id, rev_label, status, rev_date, lines }) =>
    lines
      .filter(({ unit }) => unit === key || related.includes(unit))
      .map(({ unit, text, disposition, reset }) => {
        const other = unit === key ? undefined : findPart(steel, unit);
        return {
          rev_id: id,
          label: rev_label,
          status,
          text,
          unit: other && labelOf(other),
          unit_kind: other?.kind,
          disp: disposition && textIn(lang, `rv2.disp.${disposition}`),
          reset: reset.map(step => stepName(steel, step, lang)),
          date: rev_date,
        };
      }),
  );
}

/** Parts that aren't made any more, by their key, and why. */
export function cancelledParts(state: State, pid: number) {
  const gone = revisions(state, pid).flatMap(({ rev_label, lines }) =>
    lines
      .filter(({ kind, applied_at }) => kind === 'remove' && applied_at)
      .map(({ unit, text }) => [unit, `${rev_label}: ${text}`] as const),
  );
  return new Map(gone.reverse());
}
