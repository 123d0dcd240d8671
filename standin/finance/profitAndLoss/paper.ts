import type { Context } from 'hono';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { docPage } from '../../pages';
import { type Env, refuse } from '../../protocol';
import { sum } from '../../sum';
import { speech } from '../../words';
import { costsOf } from '../costs';
import { finances } from '../finances';
import { COST_CATEGORIES } from '../records';
import { seesMoney } from '../rights';

/** `/project.php?tab=pnl`, for paper: what came in, what each category has cost, and what is left. */
export function pnlPaper(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = Number(c.req.query('id'));
  if (!seesMoney(user) || !user.projects.includes(pid)) refuse('Bu işlem için yetkiniz yok.', 403);
  const { number, name } = state.projects.find(({ id }) => id === pid) ?? {};
  const { say, figure, date } = speech(user.lang);
  const euro = (value: number) => `${figure(value)} €`;
  const { contract, items } = finances(state, pid);
  const ofKind = (kind: string) => items.filter(item => item.kind === kind);
  const amount = (kind: string) => sum(ofKind(kind), each => each.amount);
  const rowsOf = (kind: string) => ofKind(kind).map(item => [item.title, date(item.date), euro(item.amount)]);
  const { cats, total } = costsOf(state, pid);
  const revenue = (contract ?? 0) + amount('revenue');
  const left = revenue - total;
  const figures = [
    { label: say('Toplam gelir', 'Erlöse gesamt', 'Total revenue'), value: euro(revenue) },
    { label: say('Bugüne kadar gider', 'Kosten bisher', 'Cost to date'), value: euro(total) },
    { label: say('Şu an kalan', 'Rest heute', 'Left now'), value: euro(left), isBad: left <= 0 },
    {
      label: say('Beklenen giderden sonra', 'Nach erwarteten Kosten', 'After expected costs'),
      value: euro(left - amount('expected')),
      isBad: left <= amount('expected'),
    },
  ];
  const expected = rowsOf('expected');
  const rows = [
    { group: say('Gelirler', 'Erlöse', 'Revenue') },
    [say('Proje bedeli', 'Auftragssumme', 'Contract value'), '', contract ? euro(contract) : '—'],
    ...rowsOf('revenue'),
    { group: say('Bugüne kadar gider', 'Kosten bisher', 'Cost to date') },
    ...COST_CATEGORIES.map(({ code, tr = '', de = '', en = '' }) => [say(tr, de, en), '', euro(cats[code]?.used ?? 0)]),
    ...(expected.length
      ? [{ group: say('Beklenen giderler', 'Erwartete Kosten', 'Expected costs') }, ...expected]
      : []),
  ];
  return docPage(c, {
    lang: user.lang,
    title: say('Kâr / Zarar', 'Gewinn / Verlust', 'Profit / Loss'),
    sub: [number, name].filter(Boolean).join(' · '),
    html:
      reportFigures(figures) +
      reportTable({
        columns: [
          { head: say('Kalem', 'Position', 'Item'), width: '50%' },
          { head: say('Tarih', 'Datum', 'Date'), look: 'n' },
          { head: say('Tutar', 'Betrag', 'Amount'), look: 'n' },
        ],
        rows,
      }),
  });
}
