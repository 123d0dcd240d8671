import type { Context } from 'hono';
import type { DayPartList } from '@/features/daily/day/records';
import type { Env } from '../protocol';
import { AREAS, unitsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { rightsOf } from '../steel/rights';
import { nameIn, say, type Words } from '../words';
import { makerOf } from './crews';
import { reader } from './rights';

const PHASES: Record<string, Words> = {
  imalat: ['İmalat', 'Fertigung', 'Fabrication'],
  kaplama: ['Kaplama', 'Beschichtung', 'Coating'],
  saha: ['Montaj', 'Montage', 'Erection'],
};

export const phaseIn = (lang: string | undefined, phase: string) => say(lang, PHASES[phase] ?? [phase, phase, phase]);

/** `a=parts` */
export function partList(c: Context<Env>): DayPartList {
  const { state, user, pid, areas, sites } = reader(c);
  const { lang } = user;
  const steel = state.steel(pid);
  // Whoever books on site may look at the workshop too.
  const area = AREAS.find(each => each === c.req.query('area')) ?? areas[0];
  const units = unitsOf(steel);
  const phases = new Map(
    units.flatMap(({ leaves }) =>
      leaves.filter(leaf => leaf.area === area && leaf.phase !== 'satinalma').map(({ key, phase }) => [key, phase]),
    ),
  );
  const steps = steel.steps.filter(({ step_key }) => phases.has(step_key));
  const { progress } = rightsOf(state, user, pid);
  return {
    parts: units.map(({ kind, record, kg, leaves }) => {
      const own = new Set(leaves.map(({ key }) => key));
      const marks = Object.entries(steel.marks[kind][record.id] ?? {}).filter(([key]) => phases.has(key));
      return {
        kind,
        id: record.id,
        label: record.code ?? record.pos_no ?? '',
        descr: [record.name ?? record.description, record.zone].filter(Boolean).join(' · '),
        type_key: record.type_key,
        kg,
        pct: Object.fromEntries(marks.map(([key, { pct }]) => [key, pct])),
        off: steps.map(({ step_key }) => step_key).filter(key => !own.has(key)),
        site: area === 'shop' ? makerOf(sites, record.id) : '',
        stage: record.stage == null ? '' : String(record.stage),
      };
    }),
    steps: steps.map(step => ({
      key: step.step_key,
      name: nameIn(step, lang),
      color: step.color,
      phase_name: phaseIn(lang, phases.get(step.step_key) ?? ''),
    })),
    type_names: typeNames(steel, lang),
    can_progress: progress === true || [...phases.values()].some(phase => progress?.includes(phase)),
  };
}

export const typeNames = ({ types }: Steel, lang?: string) =>
  Object.fromEntries(types.map(type => [type.type_key, nameIn(type, lang)]));
