/*
 * Sums up all projects in one grid, from the server's `totals` and, for change orders and the
 * result, from `sum`. Six tiles are always there; the other two depend on `any_nt` and
 * `any_money`. Figures may come as texts or be missing, so they pass through `toNumber` or the
 * helpers in the rules before they are compared.
 */
import { toNumber } from '@/core/figures';
import { hoursText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { KpiGrid } from '@/kit/KpiGrid';
import type { PortfolioData } from './records';
import { eur, isBehind, isShortOfHours, share, shareOf } from './rules';

/** All projects together, in six to eight figures. */
export function Tiles({ data }: { data: PortfolioData }) {
  // `sum` may be null even where a tile needs it; `eur` then writes a zero amount.
  const { totals, sum } = data;
  const { risk_high, ncr_late, tasks_late, crew_plan } = totals;
  // Without a single known outcome the result is a dash and not marked bad, since a zero would
  // look like a real result.
  const isEndKnown = toNumber(sum?.at_end_n) > 0;
  // With 12 people and a plan of 15 this starts with "12 / 15"; without a plan only the 12 is
  // left. The no-break space keeps the slash and the plan on one line.
  const heads = `${toNumber(totals.heads)}${toNumber(crew_plan) ? ` /\u00a0${crew_plan}` : ''} ${wt('pf.people_week')}`;
  // What makes a tile bad is not always its main figure: the NCR tile shows the open ones but
  // turns bad with the first late one. Hours turn bad below 80 % of a known plan, so 79 of 100
  // does and 80 doesn't. Failed inspections are a share of all, 2 of 8 being 25 %, and a dash
  // where there were none.
  return (
    <KpiGrid
      style={{ marginBottom: 0 }}
      items={[
        {
          label: wt('pf.k.projects'),
          main: [[toNumber(totals.projects)]],
          subs: [
            {
              t: dotted(
                `${numberText(totals.tons, 1)} t`,
                !!toNumber(data.piping_n) && `+${data.piping_n} ${wt('pf.risk.stopped')}`,
              ),
            },
          ],
        },
        {
          label: wt('pf.k.avg'),
          main: [[share(totals.avg_pct, 1)]],
          bad: isBehind(totals),
          subs: [{ t: wt('pf.k.avg_sub', { p: share(totals.avg_plan) }) }],
        },
        {
          label: wt('pf.k.risk'),
          main: [[toNumber(risk_high), `/ ${toNumber(totals.projects)}`]],
          bad: toNumber(risk_high) > 0,
          subs: [{ t: wt('pf.k.risk_sub', { m: toNumber(totals.risk_mid) }) }],
        },
        {
          label: wt('pf.k.hours'),
          main: [[hoursText(totals.h_week), wt('pf.h')]],
          bad: isShortOfHours(totals),
          subs: [
            {
              t: dotted(
                !!totals.h_week_plan_known && wt('pf.k.hours_sub', { p: hoursText(totals.h_week_plan) }),
                heads,
              ),
            },
          ],
        },
        {
          label: wt('pf.k.ncr'),
          main: [[toNumber(totals.ncr_open)]],
          bad: toNumber(ncr_late) > 0,
          subs: [
            {
              t: dotted(
                !!toNumber(ncr_late) && wt('pf.late_n', { n: ncr_late }),
                `${wt('pf.k.fail')} ${shareOf(totals.insp_failed, totals.insp_total)}`,
              ),
            },
          ],
        },
        {
          label: wt('pf.k.tasks_late'),
          main: [[toNumber(tasks_late)]],
          bad: toNumber(tasks_late) > 0,
          subs: [{ t: wt('pf.k.of_open', { n: toNumber(totals.tasks_open) }) }],
        },
        !!data.any_nt && {
          label: wt('pf.k.nt'),
          main: [[eur(sum?.nt_appr)]],
          subs: [
            {
              t: dotted(
                wt('pf.k.nt_sub', { s: eur(sum?.nt_sent) }),
                !!toNumber(sum?.hind_open) && `${sum?.hind_open} ${wt('pf.mg.hind')}`,
              ),
            },
          ],
        },
        !!data.any_money && {
          label: wt('pf.k.result'),
          main: [[isEndKnown ? eur(sum?.at_end) : '—']],
          bad: isEndKnown && toNumber(sum?.at_end) < 0,
          subs: [{ t: wt('pf.k.result_sub', { n: toNumber(sum?.at_end_n) }) }],
        },
      ]}
    />
  );
}
