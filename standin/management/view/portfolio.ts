import type { Block } from '@/features/management/records';
import { today } from '../../days';
import { sum } from '../../sum';
import { type Asked, nameOf } from './asked';

/** What the portfolio below doesn't say itself: what is ordered, and what is handed over next. */
export function portfolio({ projects, text, euro, day, words }: Asked): Block[] {
  const [next] = projects
    .filter(({ end }) => end && end >= today())
    .sort((a, b) => String(a.end).localeCompare(String(b.end)));
  const left = sum(projects, ({ tonnes, pct }) => (tonnes * (100 - pct)) / 100);
  const contracts = projects.filter(({ contract }) => contract);
  return [
    {
      t: 'kpis',
      items: [
        { label: text('v.next_end'), value: day(next?.end ?? null), sub: next && nameOf(next) },
        { label: text('v.steel_left'), value: `${words.figure(left)} t` },
        {
          label: text('v.ordered'),
          value: euro(sum(contracts, ({ contract }) => contract)),
          sub: text('v.of_projects', { n: contracts.length, all: projects.length }),
        },
      ],
    },
  ];
}
