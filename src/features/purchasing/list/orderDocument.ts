import { fmtD } from '@/core/dates';
import { isSet } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { money, shortNumber } from '@/core/written';
import { esc } from '@/shared/report/esc';
import { incomingUnit } from '../receipt/units';
import type { PurchaseBoot, PurchaseRow } from '../records';

// Long words break anywhere, but usual ones stay whole, and so do numbers and dates.
const STYLE = `
@page{size:A4;margin:24px 0}
body{margin:0 24px;font:13px system-ui,sans-serif;color:#1B1830}
h1{margin:0 0 4px;font-size:20px;color:#24116B}
p{margin:0 0 14px;color:#5F5B74}
table{width:100%;border-collapse:collapse}
tr{break-inside:avoid}
th{padding:6px 4px;border-bottom:2px solid #24116B;font-size:11px;text-transform:uppercase;letter-spacing:.02em;
  color:#5F5B74;text-align:left}
td{padding:6px 4px;border-bottom:1px solid #ECEAE3;font-size:12px;vertical-align:top;overflow-wrap:anywhere}
td:first-child{min-width:66px}
td:nth-child(2){min-width:112px}
td:nth-child(3){overflow-wrap:normal}
td:nth-child(4){min-width:100px}
td:nth-child(n+5){white-space:nowrap}
.r{text-align:right}
`;

const HEADS = ['order', 'what', 'qty', 'sup', 'amount', 'odate', 'eta', 'state'];
const FIGURES = [2, 4];

/** The row of a table; its cells are markup. */
const row = (tag: 'th' | 'td', cells: string[]) =>
  `<tr>${cells.map((cell, i) => `<${tag}${FIGURES.includes(i) ? ' class="r"' : ''}>${cell}</${tag}>`).join('')}</tr>`;

function cells({ no, title, qty, unit, total, st, ord }: PurchaseRow): string[] {
  return [
    `${esc(ord?.no)}<br><small>${esc(no)}</small>`,
    esc(title),
    isSet(qty) ? esc(`${shortNumber(qty, 3)} ${incomingUnit(unit)}`) : '',
    esc(ord?.supplier),
    esc(money(total)),
    esc(fmtD(ord?.date)),
    esc(fmtD(ord?.eta)),
    esc(wt(st === 'recv' ? 'p5.buy.st.recv' : 'p5.buy.st.ord')),
  ];
}

/** All that is ordered or has come, as a page to print. */
export function listOrderHtml({ rows, project, today }: Pick<PurchaseBoot, 'rows' | 'project' | 'today'>): string {
  const title = esc(wt('p5.buy.order_pdf'));
  const place = dotted(project?.number, project?.name) || wt('p5.buy.all_projects');
  const orders = rows.filter(({ st }) => st === 'ord' || st === 'recv');
  return [
    `<!DOCTYPE html><html lang="${lang()}"><head><meta charset="utf-8"><title>${title}</title>`,
    `<style>${STYLE}</style></head><body><h1>${title}</h1><p>${esc(dotted(place, fmtD(today)))}</p>`,
    `<table><thead>${row(
      'th',
      HEADS.map(key => esc(wt(`p5.buy.c.${key}`))),
    )}</thead>`,
    `<tbody>${orders.map(order => row('td', cells(order))).join('')}</tbody></table></body></html>`,
  ].join('');
}
