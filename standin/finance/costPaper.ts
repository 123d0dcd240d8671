import type { Context } from 'hono';
import type { CostControl } from '@/features/finance/costControl/records';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { docPage } from '../pages';
import { type Env, projectId } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { speech } from '../words';

/** `/maliyet.php`, for paper: what came in, what each category has cost, and what is to be expected. */
export function costPaper(c: Context<Env>, { revenue, costs, forecast, profit }: CostControl) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { number, name } = state.projects.find(({ id }) => id === pid) ?? {};
  const { say, figure, percent } = speech(user.lang);
  const text = (key: string) => textIn(user.lang, `ml.${key}`);
  const euro = (value: unknown) => (value ? `${figure(Number(value))} €` : '—');
  const figures = [
    { label: text('k.rev'), value: revenue.contract_set ? euro(revenue.total) : text('k.no_bed') },
    { label: text('k.cost'), value: euro(costs.total) },
    { label: text('k.fin'), value: euro(forecast.te) },
    { label: text('k.pl'), value: revenue.contract_set ? euro(profit?.kar) : '—' },
  ];
  const columns = [
    { head: text('f.cat'), width: '34%' },
    { head: text('bud.c.used'), look: 'n' as const },
    { head: text('bud.c.bud'), look: 'n' as const },
    { head: '%', look: 'n' as const },
  ];
  const rows = costs.defs.map(({ code, tr, de, en }) => {
    const { used, budget, budget_pct } = costs.cats[code] ?? {};
    return [
      say(tr ?? '', de ?? '', en ?? ''),
      euro(used),
      euro(budget),
      budget_pct ? percent(Number(budget_pct)) : '—',
    ];
  });
  return docPage(c, {
    lang: user.lang,
    title: text('title'),
    sub: [number, name].filter(Boolean).join(' · '),
    html: reportFigures(figures) + reportTable({ columns, rows }),
  });
}
