import { fmtD } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { esc } from '@/shared/report/esc';
import { openReport } from '@/shared/report/openReport';
import type { ReportModel } from '@/shared/report/records';
import { reportTable } from '@/shared/report/reportBody';
import type { ShippingBoot, ShippingPlan, ShippingUnit } from '../records';
import { shippingNumber } from './formats';

/** What goes on a truck, as a paper for those who load it, drive it and receive it. */
export function shippingPlanDoc(plan: ShippingPlan, project: ShippingBoot['proj']): ReportModel {
  const { no, date, vehicle, dest, kg, cap_t, parts, pcs, packs, units } = plan;
  return {
    title: wt('shp.plan_no', { no }),
    sub: dotted(project?.number, project?.name),
    lang: lang(),
    foot: dotted(project?.number, no),
    meta: [
      [wt('shp.date'), fmtD(date) || wt('shp.no_date')],
      [wt('shp.vehicle'), wt(`shp.veh.${vehicle}`) || vehicle || '—'],
      [wt('shp.dest'), dest || '—'],
      [wt('shp.m_load'), `${shippingNumber(toNumber(kg) / 1000)} t / ${shippingNumber(cap_t, 1)} t`],
      [wt('shp.c_part'), wt('shp.cnt', { n: parts, q: shippingNumber(pcs) })],
    ],
    html: [
      `<h2>${esc(wt('shp.pdf_parts'))}</h2>`,
      // What is packed has left the list, but not the truck.
      units.length || packs.length ? '' : muted(wt('shp.empty_plan')),
      units.length ? partsTable(units, notes(plan)) : notes(plan),
    ].join(''),
    sign: [wt('shp.sign_prep'), wt('shp.sign_drv'), wt('shp.sign_recv')],
  };
}

const muted = (text: string) => `<p class="mut">${esc(text)}</p>`;

function notes({ packs, over, over_by, over_at }: ShippingPlan): string {
  const who = over_by && wt('shp.over_who', { who: over_by, d: fmtD(over_at) });
  const overload = [wt('shp.over'), who].filter(Boolean).join(' — ');
  return [
    packs.length ? muted(wt('shp.packs', { l: packs.join(', ') })) : '',
    over ? `<p style="color:#9E1818"><b>${esc(overload)}</b></p>` : '',
  ].join('');
}

function partsTable(units: ShippingUnit[], notes: string): string {
  const weight = ({ n, kgu }: ShippingUnit) => toNumber(n) * toNumber(kgu);
  const table = reportTable({
    columns: [
      { head: wt('shp.c_part') },
      { head: wt('shp.c_name') },
      { head: wt('shp.c_qty'), look: 'n' },
      { head: wt('shp.c_kgu'), look: 'n' },
      { head: wt('shp.c_kg'), look: 'n' },
    ],
    rows: units.map(unit => [
      unit.label,
      unit.name,
      shippingNumber(unit.n),
      shippingNumber(unit.kgu, 1),
      shippingNumber(weight(unit), 1),
    ]),
    total: [
      wt('shp.c_total'),
      shippingNumber(sum(units, ({ n }) => toNumber(n))),
      '',
      shippingNumber(sum(units, weight), 1),
    ],
  });
  if (!notes) return table;
  // In the table, right behind its total: on their own they can end up alone with the signatures.
  const row = `<tr><td colspan="5" style="border:0">${notes}</td></tr>`;
  return table.replace('</table>', () => `<tbody style="break-before:avoid">${row}</tbody></table>`);
}

export const openShippingPlanPdf = async (plan: ShippingPlan, project: ShippingBoot['proj']) =>
  openReport(shippingPlanDoc(plan, project));
