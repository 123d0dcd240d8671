import type { AwCheckKey } from '@/features/work/board/records';
import { doneIn, type Unit, unitsOf } from '../../steel/figures';
import { SHIPPED } from '../../steel/progress';
import type { Steel } from '../../steel/records';
import { keyOf } from '../figures';
import { CHECKS } from './checks';
import type { StoredReport } from './records';

const INSPECTOR = 'Ingrid Löwenstein';

/** The checks of a part's first piece that were written down so far, with the step that each follows. */
const WRITTEN: [check: AwCheckKey, step: string, more: Partial<StoredReport>][] = [
  ['shape', 'cat', {}],
  ['weld', 'kay_tas', { res: 'ndt', ndt: { req: 'var', rows: [{ m: 'MT', st: 'wait' }] }, photos: ['se-12'] }],
  [
    'paint',
    'kap_son',
    {
      note: 'Kanten nachgestrichen.',
      dft: [
        { coat: 'EP-Grundierung', t: '80', n: '12', mn: '78', mx: '112', av: '93', st: 'ok' },
        { coat: 'PUR-Deckschicht RAL 7016', t: '80', n: '12', mn: '81', mx: '124', av: '', st: 'ok' },
      ],
    },
  ],
];

/** Of what is still in the workshop: older parts were checked on paper. */
export function sampleReports(steel: Steel): Map<string, StoredReport> {
  const markOf = ({ kind, record }: Unit, step: string) => steel.marks[kind][record.id]?.[step];
  const inWork = unitsOf(steel).filter(unit => doneIn(steel, unit, 'shop') && (markOf(unit, SHIPPED)?.pct ?? 0) < 100);
  return new Map(
    inWork.flatMap(unit =>
      WRITTEN.flatMap(([check, step, more]) => {
        const date = markOf(unit, step)?.done_at;
        if (!date) return [];
        const items = Object.fromEntries(CHECKS[check].items.map((_, i) => [i, 'ok' as const]));
        const common = { items, ndt: null, dft: [], note: '', ok: true, photos: [], by: INSPECTOR, date };
        return [[`${keyOf(unit)}|1|${check}`, { ...common, res: 'ok' as const, ...more }] as const];
      }),
    ),
  );
}
