import type { Context } from 'hono';
import type { LoadingDocument } from '@/features/shipping/records';
import { docPage } from '../pages';
import { type Env, projectId, refuse } from '../protocol';
import { steelOf } from '../steel/request';
import { sum } from '../sum';
import { type Speech, speech } from '../words';
import { tokenOf } from './loadingListLink';
import { packageReader } from './packages';

const safe = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);

type Row = [label: string, name: string, quantity: string, each: string, all: string];

const cells = (tag: 'th' | 'td', row: string[]) =>
  `<tr>${row.map((text, i) => `<${tag}${i > 1 ? ' class="n"' : ''}>${safe(text)}</${tag}>`).join('')}</tr>`;

function table({ say, figure }: Speech, rows: Row[], kg: number) {
  const head = [
    say('Parça', 'Teil', 'Part'),
    say('Açıklama', 'Bezeichnung', 'Description'),
    say('Adet', 'Menge', 'Qty'),
    say('kg / adet', 'kg / Stk.', 'kg each'),
    'kg',
  ];
  const total = [say('Toplam', 'Gesamt', 'Total'), '', '', '', figure(kg, 1)];
  const body = rows.map(row => cells('td', row)).join('');
  return `<table class="t"><thead>${cells('th', head)}</thead><tbody>${body}</tbody><tfoot>${cells('td', total)}</tfoot></table>`;
}

/** `/ladeliste.php`: the page draws itself from the object in its script. */
export function loadingList(c: Context<Env>) {
  const { id = '', lang = '', t } = c.req.query();
  const pid = projectId(c);
  if (t && t !== tokenOf(pid, id)) refuse('Bulunamadı.', 404);
  const list = steelOf(c).packlists.find(each => each.id === id);
  if (!list || !/^(tr|de|en)$/.test(lang)) return refuse('Bulunamadı.', 404);
  const pack = packageReader(c.var.state, pid, lang)(list);

  const words = speech(lang);
  const { say, figure, date } = words;
  const project = c.var.state.projects.find(each => each.id === pid);
  const amount = (n: number) => figure(n, Number.isInteger(n) ? 0 : 2);
  const lines = [
    ...pack.units.map(unit => ({ ...unit, unit_l: '' })),
    ...pack.std.map(product => ({ ...product, label: product.code })),
  ];
  const rows = lines.map(({ label, name, n, kgu, unit_l }): Row => {
    const each = kgu ? [figure(kgu, 1), figure(kgu * n, 1)] : ['–', '–'];
    return [label, name ?? '', [amount(n), unit_l].filter(Boolean).join(' '), each[0] ?? '', each[1] ?? ''];
  });
  const day = list.ship_date ?? pack.eta;
  const document: LoadingDocument = {
    lang,
    title: `${say('Yükleme listesi', 'Ladeliste', 'Loading list')} ${pack.no}`,
    sub: [project?.number, project?.name].filter(Boolean).join(' · '),
    badge: pack.plan_no ?? '',
    foot: [project?.number, pack.no].filter(Boolean).join(' · '),
    file: `ladeliste-${project?.number}-${pack.no}`,
    meta: [
      [say('Tarih', 'Datum', 'Date'), day ? date(day) : '–'],
      [say('Araç', 'Fahrzeug', 'Vehicle'), [list.truck, list.firm].filter(Boolean).join(' · ') || '–'],
      [say('Adet', 'Stück', 'Pieces'), amount(sum(pack.units, ({ n }) => n))],
      [say('Ağırlık', 'Gewicht', 'Weight'), `${figure(pack.kg / 1000, 2)} t`],
    ],
    sign: [
      say('Yükleyen', 'Verladen', 'Loaded by'),
      say('Sürücü', 'Fahrer', 'Driver'),
      say('Teslim alan', 'Empfänger', 'Received by'),
    ],
    html: table(words, rows, pack.kg),
  };
  return docPage(c, document);
}
