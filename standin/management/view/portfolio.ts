import type { Block } from '@/features/management/records';
import { sum } from '../../sum';
import { type Asked, nameOf } from './asked';

/** What the portfolio below doesn't say itself: what is ordered, and what is handed over next. */
export function portfolio({ projects, money, text, euro, day, words }: Asked): Block[] {
  const [next] = projects.filter(({ end }) => end).sort((a, b) => String(a.end).localeCompare(String(b.end)));
  const left = sum(projects, ({ tonnes, pct }) => (tonnes * (100 - pct)) / 100);
  const contracts = projects.filter(({ contract }) => contract);
  return [
    {
      t: 'kpis',
      items: [
        { label: text('v.next_end'), value: day(next?.end ?? null), sub: next && nameOf(next) },
        { label: text('v.steel_left'), value: `${words.figure(left)} t` },
        ...(money
          ? [
              {
                ...{ label: text('v.ordered'), value: euro(sum(contracts, ({ contract }) => contract)) },
                sub: text('v.of_projects', { n: contracts.length, all: projects.length }),
              },
            ]
          : []),
      ],
    },
  ];
}
