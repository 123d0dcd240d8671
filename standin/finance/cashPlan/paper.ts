import type { Context } from 'hono';
import type { BudgetItem } from '@/features/finance/cashPlan/records';
import { reportTable } from '@/shared/report/reportBody';
import { addDays, mondayOf } from '../../days';
import { docPage } from '../../pages';
import { type Env, refuse } from '../../protocol';
import { sum } from '../../sum';
import { speech } from '../../words';
import { seesMoney } from '../rights';
import { cashItems } from './items';

/** `/project.php?tab=budget`, for paper: what has to be paid, week by week. */
export function cashPaper(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = Number(c.req.query('id'));
  if (!seesMoney(user) || !user.projects.includes(pid)) refuse('Bu işlem için yetkiniz yok.', 403);
  const items = cashItems(state, pid);
  const { number, name } = state.projects.find(({ id }) => id === pid) ?? {};
  const { say, figure, date } = speech(user.lang);
  const euro = (of: BudgetItem[]) =>
    `${figure(
      sum(of, ({ amount }) => Number(amount) || 0),
      2,
    )} €`;
  const weekOf = ({ due_date }: BudgetItem) => (due_date ? mondayOf(due_date) : '');
  // Without a date, last.
  const weeks = [...new Set(items.map(weekOf))].sort((a, b) => Number(!a) - Number(!b) || a.localeCompare(b));
  const rows = weeks.flatMap(week => {
    const own = items.filter(item => weekOf(item) === week);
    const days = week ? `${date(week)} – ${date(addDays(week, 6))}` : say('Tarihsiz', 'Ohne Datum', 'Without a date');
    return [
      { group: `${days} · ${euro(own)}` },
      ...own.map(item => [
        item.title,
        item.supplier,
        date(item.due_date ?? ''),
        `${item.status === 'quote' ? '~ ' : ''}${euro([item])}`,
      ]),
    ];
  });
  return docPage(c, {
    lang: user.lang,
    title: say('Nakit planı', 'Zahlungsplan', 'Cash plan'),
    sub: [number, name].filter(Boolean).join(' · '),
    html: reportTable({
      columns: [
        { head: say('Ne için', 'Wofür', 'What for'), width: '42%' },
        { head: say('Tedarikçi', 'Lieferant', 'Supplier') },
        { head: say('Gereken gün', 'Nötig am', 'Needed on'), look: 'n' },
        { head: say('Tutar', 'Betrag', 'Amount'), look: 'n' },
      ],
      rows,
      total: [say('Toplam', 'Summe', 'Total'), '', '', euro(items)],
    }),
  });
}
