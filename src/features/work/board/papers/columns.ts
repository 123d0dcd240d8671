import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { resultText } from '../check/resultText';
import type { AwCheckKey, AwGroupKey, AwPiece } from '../records';
import { AW_GROUPS, awShip } from '../rules';

/** What a piece has in a column, on paper and in the spreadsheet. */
type Column = {
  head: string;
  /** On paper, in mm. */
  width: number;
  paper: (piece: AwPiece) => string;
  sheet: (piece: AwPiece) => string;
};

/** Who worked on each piece and when, what its checks found, and where it is. */
export const boardColumns = (): Column[] => [
  {
    head: wt('hg.aw_pos'),
    width: 19,
    paper: ({ pos, smp }) => (smp ? `${pos} ${wt('hg.smp_mark')}` : pos),
    sheet: ({ pos }) => pos,
  },
  ...AW_GROUPS.flatMap(({ group, checks }) => [...workColumns(group), ...checks.map(checkColumn)]),
  checkColumn('kk'),
  {
    head: wt('hg.aw_ship'),
    width: 18,
    paper: ({ ship }) => awShip(ship, fmtD) || '—',
    sheet: ({ ship }) => awShip(ship, fmtD),
  },
];

function workColumns(group: AwGroupKey): Column[] {
  const people = ({ g }: AwPiece) => g[group]?.p.join(', ') ?? '';
  const day = (head: string, of: 's' | 'e'): Column => ({
    head,
    width: 14,
    paper: ({ g }) => fmtD(g[group]?.[of]) || '—',
    sheet: ({ g }) => g[group]?.[of] ?? '',
  });
  return [
    { head: wt(`hg.aw_p_${group}_c`), width: 21, paper: piece => people(piece) || '—', sheet: people },
    day(wt('hg.aw_start'), 's'),
    day(wt('hg.aw_end'), 'e'),
  ];
}

function checkColumn(check: AwCheckKey): Column {
  return {
    head: wt(`hg.ck_s.${check}`),
    width: 17,
    paper({ q, ready }) {
      const found = q[check];
      if (found) return `${resultText(found.res)}${found.by ? ` (${shortName(found.by)})` : ''}`;
      return found !== false && ready[check] ? wt('hg.res.due') : '—';
    },
    sheet({ q }) {
      const found = q[check];
      return found ? [resultText(found.res), found.by ?? '', found.date ?? ''].join(' / ') : '';
    },
  };
}

/** "I. Löwenstein" */
const shortName = (name: string) => name.trim().replace(/^(\S)\S*\s+/, '$1. ');
