import { today, workday } from '../days';
import { HALL } from '../sample/projects';
import { type ChangeOrder, type Notice, newNotice, newOrder } from './records';

const MARKUS = 'Markus Brandstätter';
const EMRE = 3;

const ago = (days: number) => workday(today(), -days);

type NoticeRow = Pick<Notice, 'category' | 'responsible' | 'description'> & { from: number } & Partial<Notice>;

const noticeRows = (): NoticeRow[] => [
  {
    from: 121,
    category: 'predecessor',
    responsible: 'predecessor',
    description: 'Fundamente Achse 1–4 zehn Tage später übergeben',
    status: 'ended',
    ended_on: ago(111),
    delay_days: 10,
    cost_eur: 14_300,
    notice_sent_on: ago(120),
    client_ok: 'partial',
    client_ok_eur: 8_000,
  },
  {
    from: 64,
    category: 'weather',
    responsible: 'force',
    description: 'Sturm: Kran stand still',
    status: 'ended',
    ended_on: ago(62),
    delay_days: 2.5,
    notice_sent_on: ago(62),
    client_ok: 'approved',
  },
  {
    from: 12,
    category: 'equipment',
    responsible: 'intern',
    area: 'shop',
    description: 'Portalkran 2 wartet auf ein Ersatzteil',
    delay_days: 1,
  },
  {
    from: 8,
    category: 'access',
    responsible: 'ag',
    area: 'site',
    description: 'Kranstellfläche nicht frei',
    time_from: '07:30',
    affected: 'Montage Achse 9–12',
    status: 'notified',
    delay_days: 4.5,
    cost_eur: 6_850,
    notice_sent_on: ago(7),
    client_ok: 'sent',
  },
];

export const sampleNotices = (pid: number): Notice[] =>
  (pid === HALL ? noticeRows() : []).map(({ from, ...row }, i) => {
    const date_from = ago(from);
    return newNotice(i + 1, { ...row, date_from, created_by_id: EMRE, created_at: `${date_from} 11:20` });
  });

type OrderRow = [title: string, days: number, amount: number, rest?: Partial<ChangeOrder>];

const orderRows = (): OrderRow[] => [
  ['Oberlichter in Achse 5', 140, 18_400, { status: 'rejected', sent_on: ago(138), decided_on: ago(120) }],
  [
    'Abbau des alten Vordachs',
    70,
    9_650,
    { status: 'approved', approved: 9_650, sent_on: ago(69), decided_on: ago(60), has_hours: true },
  ],
  [
    'Kopfplatten und Anschlussbleche nach Index B',
    20,
    2_380,
    { status: 'approved', approved: 2_380, sent_on: ago(19), decided_on: ago(12) },
  ],
  ['Torrahmen für Tor 4', 18, 7_120, { status: 'sent', sent_on: ago(15) }],
  ['Zusätzliche Konsolen, Achse 9–12', 6, 11_900, { mgr: 'ask', approval: { ask_by: MARKUS }, has_hours: true }],
];

/** What a drawing revision has changed, by the change order that asks for it. */
const REVISED: Record<string, ChangeOrder['sheet']['rev']> = {
  'NT-03': [
    { rev: 'Index B', pos: 'ST-8', txt: 'Kopfplatte: vier Bohrungen Ø 26 statt zwei', det: '', item: 1 },
    { rev: 'Index B', pos: 'ST-8/813', txt: 'Anschlussblech entfällt', det: '', item: 2 },
  ],
};

export const sampleOrders = (pid: number): ChangeOrder[] =>
  (pid === HALL ? orderRows() : []).map(([title, days, amount, rest], i) => {
    const date = ago(days);
    const made = { created_by: MARKUS, created_at: `${date} 14:05` };
    const order = newOrder(i + 1, { title, date, amount, ...rest, ...made });
    order.sheet.rev = REVISED[order.no] ?? [];
    return order;
  });
