/*
 * Builds the tab that compares the people available with those needed, week by week. `capacityOf`
 * does the reckoning for the projects of the chosen company; here its result becomes blocks. The
 * same `columns` draws three charts, for everybody, the shop and the site, each with a scale of
 * its own. People planned twice follow as rows, or one line says that there are none.
 */
import type { Block } from '@/features/management/records';
import { capacityOf } from '../portfolio/capacity';
import { type Asked, countOf, filtersOf } from './asked';

type Week = { kw: string | number; need: number; short?: unknown };

/** Whether there are enough people for what the projects have planned, and who is planned twice. */
export function capacity(asked: Asked): Block[] {
  const { state, co, projects, text, words } = asked;
  const ids = projects.map(({ id }) => id);
  const { pool, weeks, no_plan, double } = capacityOf(state, ids, co, words);
  const [all, shop, site] = [pool.total, pool.shop, pool.site].map(Number) as [number, number, number];
  // Counts weeks by `short` alone; `shop_short` and `site_short` only mark columns in their own
  // charts.
  const short = weeks.filter(week => week.short).length;

  function columns(title: string, have: number, own: Week[]): Block {
    // The 1 prevents a division by zero when nobody is there and nothing is needed. `have` is
    // included so that neither column goes above 100 %: with 20 people and needs of 10 and 25,
    // `most` is 25, the needs are 40 % and 100 % high, and `have` is 80 %.
    const most = Math.max(1, have, ...own.map(({ need }) => need));
    return {
      t: 'cap',
      title,
      sub: text('v.people', { n: have }),
      weeks: own.map(({ kw, need, short }) => {
        // 20 people for a need of 25 give −5, for a need of 15 +5; an exact match shows 0 without
        // a sign.
        const left = have - need;
        return {
          kw,
          short: !!short,
          d: left > 0 ? `+${left}` : String(left).replace('-', '−'),
          // In % of the highest column.
          h: { need: (100 * need) / most, have: (100 * have) / most },
        };
      }),
    };
  }
  return [
    filtersOf(asked, 'kap'),
    short
      ? { t: 'check', tone: 'warn', title: text('v.short', { n: short }), sub: text('v.short_h') }
      : { t: 'check', tone: 'ok', title: text('v.enough') },
    {
      t: 'panel',
      kids: [
        { t: 'h', text: text('v.by_week') },
        columns(
          text('v.everybody'),
          all,
          weeks.map(({ kw, need, short }) => ({ kw, need: Number(need), short })),
        ),
        columns(
          text('v.shop'),
          shop,
          weeks.map(week => ({ kw: week.kw, need: Number(week.shop), short: week.shop_short })),
        ),
        columns(
          text('v.site'),
          site,
          weeks.map(week => ({ kw: week.kw, need: Number(week.site), short: week.site_short })),
        ),
        {
          t: 'legend',
          items: [
            ['need', text('v.need')],
            ['have', text('v.have')],
          ],
        },
        { t: 'note', text: text('v.flexible', { n: Number(pool.unassigned) + Number(pool.free) }) },
      ],
    },
    ...(no_plan ? [{ t: 'check', tone: 'warn', title: text('v.no_heads'), sub: no_plan } as const] : []),
    { t: 'h', lvl: 2, text: text('v.double'), badge: countOf(double.length, 'o') },
    ...double.map((person): Block => {
      // One row for each person, however many projects claim him: their labels are joined with a
      // plus, and his weeks share one pill.
      const labels = person.projects.map(({ label }) => label);
      return {
        t: 'row',
        title: person.name,
        sub: labels.join(' + '),
        pills: [{ text: text('v.weeks', { l: person.weeks.join(', ') }), lv: 'o' }],
      };
    }),
    ...(double.length ? [] : [{ t: 'check', tone: 'ok', title: text('v.no_double') } as const]),
  ];
}
