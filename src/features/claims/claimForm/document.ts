/*
 * Builds one HTML string from a claim, its project and a language. Labels come from paperText,
 * figures pass through toNumber and formatNumber, and typed or stored text goes through esc before
 * it enters the markup. Worker and material rows are made first and set into one table. The total
 * below them comes from claimTotal, which adds the same rounded amounts that the rows print.
 * Photos follow on a sheet of their own if there are some.
 */
import { toNumber } from '@/core/figures';
import { formatNumber } from '@/core/written';
import { esc } from '@/shared/report/esc';
import { LOCALES } from '@/shared/report/paper';
import { claimTotal, materialAmount, positionName, workerAmount } from './form';
import type { ClaimContext, ClaimProject, NtClaimForm } from './records';
import { paperText } from './texts';

const CSS = `
body { margin: 0; background: #fff; color: #222; font-family: 'Segoe UI', system-ui, Arial, sans-serif;
  -webkit-print-color-adjust: exact; print-color-adjust: exact }
.sheet { box-sizing: border-box; max-width: 840px; margin: 0 auto; padding: 34px 40px; background: #fff }
header { display: flex; align-items: center; justify-content: space-between; gap: 20px; padding-bottom: 12px;
  margin-bottom: 18px; border-bottom: 3px solid #9e1b32 }
header img { max-width: 175px; max-height: 58px }
h1 { margin: 0; font-size: 30px; font-weight: 800; letter-spacing: 3px; text-align: right }
.cells { display: grid; grid-template-columns: 1fr 1fr; gap: 10px }
.cell { padding: 8px 12px; border: 1px solid #ddd; border-radius: 6px; break-inside: avoid }
.cell b { display: block; color: #9e1b32; font-size: 9px; font-weight: 800; letter-spacing: 1px; text-transform: uppercase }
.cell span { font-size: 13px; font-weight: 600; overflow-wrap: anywhere }
h2 { margin: 20px 0 8px; color: #9e1b32; font-size: 11px; font-weight: 800; letter-spacing: 1px;
  text-transform: uppercase; break-after: avoid }
.text { margin: 0; font-size: 12.5px; line-height: 1.65; white-space: pre-wrap; overflow-wrap: anywhere }
table { width: 100%; border-collapse: collapse; font-size: 12px }
th, td { padding: 6px 8px; border: 1px solid #ddd; text-align: left; overflow-wrap: anywhere }
th { color: #666; font-size: 9px; font-weight: 800; text-transform: uppercase }
tr { break-inside: avoid }
.c { text-align: center }
.r { text-align: right; white-space: nowrap }
.none { color: #999; font-style: italic; text-align: center }
.total { break-before: avoid }
.total td { background: #f3f3f3; font-weight: 700 }
.end { break-before: avoid; break-inside: avoid }
.info { display: flex; margin: 0 0 4px; font-size: 12.5px }
.info b { min-width: 240px }
.signs { display: flex; gap: 48px; margin-top: 48px; text-align: center; break-inside: avoid }
.signs div { flex: 1; padding-top: 6px; border-top: 1px solid #999; color: #666; font-size: 11px }
.signs b { display: block; color: #222; font-weight: 800 }
.signs i { display: block; margin-top: 34px; color: #bbb; font-size: 10px; font-style: normal; font-weight: 700 }
.photos { break-before: page }
.photos header img { max-height: 40px }
.photos header b { flex: 1; font-size: 13px }
.photos header span { color: #666; font-size: 11px }
figure { margin: 0 0 14px; padding: 12px; border: 1px solid #ddd; border-radius: 6px; text-align: center; break-inside: avoid }
figure img { max-width: 62%; max-height: 330px }
figcaption { margin-top: 6px; color: #666; font-size: 11px }
@page { size: A4 portrait; margin: 14mm }
@media print { .sheet { max-width: none; padding: 0 } }`;

/**
 * The path starts at the root of the server, so the image is found only where the page is opened
 * from a site that has it there. Both sheets use it.
 */
const LOGO = '<img src="/logo.png" alt="">';

/**
 * Turns '2030-05-06' into '06.05.2030' by its parts alone: without a Date no time zone can shift
 * the day. Null gives an empty text, and a text without hyphens comes back unchanged.
 */
const dateText = (day?: string | null) => (day ?? '').split('-').reverse().join('.');

/** The claim as the client gets it: a page of its own, kept by the server beside the form's data. */
export function buildFullHTML(
  claim: NtClaimForm,
  { lang, context, project }: { lang: string; context: ClaimContext; project: ClaimProject },
): string {
  const text = paperText(lang);
  // A language that LOCALES doesn't list gets German figures, just as paperText falls back to
  // German words.
  const number = (value: unknown) => formatNumber(toNumber(value), 2, 2, LOCALES[lang] ?? LOCALES.de);
  const euros = (value: unknown) => `${number(value)} €`;
  // Anything but exactly 'waitingTime', also null, is printed as additional work, the same reading
  // as in claimForm.
  const isWaiting = claim.claimType === 'waitingTime';
  // Despite its name, endDate holds no date but whether the end date is affected. Only 'yes'
  // counts; a missing value prints as no.
  const effect = text(claim.endDate === 'yes' ? 'yes' : 'no');
  const date = dateText(claim.claimDate);
  // Label and value are escaped here, so callers hand over plain text. Text escaped beforehand
  // would show its entities on paper.
  const cell = (label: string, value: unknown) =>
    `<div class="cell"><b>${esc(label)}</b><span>${esc(value)}</span></div>`;
  const info = (label: string, value: unknown) => `<p class="info"><b>${esc(label)}:</b> ${esc(value)}</p>`;

  // A line needs a name or hours other than 0, which drops the blank line that the form starts
  // with. A rate alone isn't enough: 0 hours at 45 make 0, so leaving the line out doesn't move
  // the total.
  const workers = claim.workers
    .filter(({ name, hrs }) => name || toNumber(hrs))
    .map(
      line => `<tr><td>${esc(line.name)}</td><td>${esc(positionName(context, line.pos, lang))}</td>
<td class="c">${number(line.hrs)}</td><td class="r">${euros(line.rate)}</td>
<td class="r"><b>${euros(workerAmount(line))}</b></td></tr>`,
    );
  // Filtered like the workers, by name or quantity. Materials have no position, so the name spans
  // two columns and the row still fills all five.
  const materials = claim.materials
    .filter(({ name, qty }) => name || toNumber(qty))
    .map(
      line => `<tr><td colspan="2">${esc(line.name)}</td><td class="c">${number(line.qty)}</td>
<td class="r">${euros(line.price)}</td><td class="r"><b>${euros(materialAmount(line))}</b></td></tr>`,
    );
  // Workers come before materials. If both are empty, the table shows one row saying so, and the
  // total is still printed below it.
  const rows = [...workers, ...materials];
  // Captions count from 1 in the stored order. Without photos the second sheet is left out
  // altogether, so no empty page is printed.
  const photos = claim.photos.map(
    (photo, i) =>
      `<figure><img src="${esc(photo)}" alt=""><figcaption>${esc(text('photo'))} ${i + 1}</figcaption></figure>`,
  );

  // The waiting time is shown only for a waiting claim with both times: times that remain in a
  // claim for additional work don't reach the paper. The title says NT where the claim has no
  // number.
  return `<!DOCTYPE html>
<html lang="${esc(lang)}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${esc(`Nachtrag ${claim.claimNo || 'NT'} — ${project.name ?? ''}`)}</title>
<style>${CSS}</style>
</head>
<body>
<div class="sheet">
<header>${LOGO}<h1>${esc(text('title'))}</h1></header>
<div class="cells">
${cell(text('customer'), project.client)}
${cell(text('project'), project.name)}
${cell(text('projectNo'), project.number)}
${cell(text('contractNo'), claim.contractNo || '-')}
${cell(text('claimNo'), claim.claimNo)}
${cell(text('date'), date)}
${cell(text('claimType'), text(isWaiting ? 'waitingTime' : 'extraWork'))}
${cell(text('terminEffect'), effect)}
</div>
<h2>${esc(text('description'))}</h2>
<p class="text">${esc(claim.description || '-')}</p>
<h2>${esc(text('calcDetail'))}</h2>
<table>
<thead><tr><th>${esc(text('name'))}</th><th>${esc(text('position'))}</th><th class="c">${esc(text('qty'))}</th>
<th class="r">${esc(text('unit'))}</th><th class="r">${esc(text('amount'))}</th></tr></thead>
<tbody>
${rows.join('\n') || `<tr><td colspan="5" class="none">${esc(text('noEntry'))}</td></tr>`}
<tr class="total"><td colspan="4" class="r">${esc(text('total'))}</td><td class="r">${euros(claimTotal(claim))}</td></tr>
</tbody>
</table>
<div class="end">
<h2>${esc(text('addInfo'))}</h2>
${info(text('date'), date)}
${info(text('terminEffect'), effect)}
${isWaiting && claim.timeFrom && claim.timeTo ? info(text('waitingDuration'), `${claim.timeFrom} – ${claim.timeTo}`) : ''}
<div class="signs">
<div><b>${esc(text('preparedBy'))}</b>${esc(claim.contractorName)}<br>${esc(claim.contractorPosition)}<i>${esc(text('signature'))}</i></div>
<div><b>${esc(text('approval'))}</b>${esc(project.client)}<br><i>${esc(text('signature'))}</i></div>
</div>
</div>
</div>
${
  photos.length
    ? `<div class="sheet photos">
<header>${LOGO}<b>${esc(text('photos'))} — ${esc(project.name)}</b><span>${esc(project.number)}</span></header>
${photos.join('\n')}
</div>`
    : ''
}
</body>
</html>`;
}
