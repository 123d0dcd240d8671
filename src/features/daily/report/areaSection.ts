import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { esc } from '@/shared/report/esc';
import { reportTable, written } from '@/shared/report/reportBody';
import { shortHours } from '../day/dayForm';
import type { ReportArea, ReportItem } from '../week/records';

// The many names of a large crew are set smaller, and may run on to the next page: else this one would stay half empty.
export const SECTION_STYLE = `<style>
.tkdoc .t+.t{margin-top:8px}
.tkdoc .t tr:has(.crowd){break-inside:auto}
.tkdoc .crowd{font:500 7.5pt/1.3 'Barlow Semi Condensed'}
@media screen and (max-width:600px){.tkdoc .t td:not(.n){min-width:7em}}
</style>`;

const CROWD = 12;

const namesOf = (workers: string[]) =>
  workers.length < CROWD ? workers.join(', ') : { html: `<span class="crowd">${written(workers.join(', '))}</span>` };

/** What the workshop or the site did on a day: the parts first, then the people. */
export function areaSection(area: string, record: ReportArea): string {
  const { people, items, unsplit, note } = record;
  return [
    title(area, record),
    items.length ? itemTable(items) : '',
    people.length ? peopleTable(people) : '',
    toNumber(unsplit) > 0.01
      ? `<p class="mut">${esc(`${wt('day.unsplit')}: ${shortHours(unsplit)} ${wt('day.h')}`)}</p>`
      : '',
    note ? `<p><b>${esc(wt('day.r_note'))}:</b> ${esc(note)}</p>` : '',
  ].join('');
}

function title(area: string, { hours, people, kg, status, approved_by: by }: ReportArea): string {
  const facts = [
    wt(`common.${area}`),
    `${shortHours(toNumber(hours))} ${wt('day.h')}`,
    wt('day.people', { n: people.length }),
    ...(kg >= 0.5 ? [wt('day.r_kg_done', { w: numberText(kg) })] : []),
  ];
  const state =
    status === 'approved' ? wt('day.st_approved', { by: by ?? '' }) : wt(status ? 'day.st_draft' : 'day.st_new');
  return `<h3>${esc(facts.join(' · '))} · <span class="mut">${esc(state)}</span></h3>`;
}

const itemTable = (items: ReportItem[]) =>
  reportTable({
    columns: [
      { head: wt('day.r_part'), width: '24%' },
      { head: wt('day.r_steps'), width: '31%' },
      { head: wt('day.r_part_kg'), look: 'n' },
      { head: wt('day.h'), look: 'n' },
      { head: wt('day.r_who'), width: '29%' },
    ],
    rows: items.map(({ label, descr, steps, kg, hours, workers }) => [
      { html: `<b>${written(label)}</b>${descr ? `<br><span class="mut">${written(descr)}</span>` : ''}` },
      { html: steps.map(stepLine).join('<br>') || '<span class="mut">—</span>' },
      toNumber(kg) ? numberText(kg) : '',
      toNumber(hours) ? shortHours(hours) : '',
      namesOf(workers),
    ]),
  });

function stepLine({ name, old, new: now }: ReportItem['steps'][number]): string {
  if (now == null) return written(name);
  return `${written(name)} <b style="white-space:nowrap">${numberText(toNumber(old))} → ${numberText(now)}\u00A0%</b>`;
}

const peopleTable = (people: ReportArea['people']) =>
  reportTable({
    columns: [
      { head: wt('day.r_name'), width: '25%' },
      { head: wt('day.r_trade'), width: '22%' },
      { head: wt('day.h'), look: 'n' },
      { head: wt('day.r_jobs'), width: '44%' },
    ],
    rows: people.map(({ name, trade, hours, items }) => [
      name,
      trade,
      shortHours(toNumber(hours)),
      items.length ? items.join(', ') : { html: `<span class="mut">${esc(wt('day.no_job'))}</span>` },
    ]),
  });
