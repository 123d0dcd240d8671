import { html, raw } from 'hono/html';
import { textIn } from './texts/serverTexts';

/** A PDF of one empty page, as a page's own document renderer would make it. */
const PDF = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]>>endobj
trailer<</Root 1 0 R>>`;

/** The joint inspection with the client: a page that prints and hands out files in every way a page can. */
export function acceptanceContent(lang: string | undefined) {
  const text = (key: string) => textIn(lang, `page.acceptance_${key}`);
  const button = (id: string) => html`<button id="${id}">${text(id)}</button>`;
  return html`<table></table>
<label>${text('note')}<textarea rows="3"></textarea></label>
<label>${text('sign')}<canvas width="640" height="240"></canvas></label>
${button('print')}${button('form')}
<a href="/api/abnahme.php?a=list" download>${text('list')}</a>
${button('copy')}
<a id="image" download="${text('sign')}.png">${text('image')}</a>
${button('pdf')}
<a href="/ncr.php?pid=7">${text('ncr')}</a>
<a href="https://www.example.org/en-1090">EN 1090-2</a>
<script>
const TEXT = ${raw(JSON.stringify({ form: text('form'), pdf: btoa(PDF) }))};
${raw(SCRIPT)}
</script>`;
}

const SCRIPT = String.raw`
const find = selector => document.querySelector(selector);
const onClick = (id, act) => find('#' + id).addEventListener('click', act);

fetch('/api/abnahme.php?a=list').then(reply => reply.text()).then(csv => {
  for (const line of csv.trim().split('\r\n')) {
    const row = find('table').insertRow();
    for (const cell of line.split(';')) row.insertCell().textContent = cell;
  }
});

const canvas = find('canvas');
const pen = canvas.getContext('2d');
pen.lineWidth = 5;
pen.strokeStyle = '#1d4f91';
canvas.addEventListener('pointerdown', event => {
  pen.beginPath();
  canvas.setPointerCapture(event.pointerId);
});
canvas.addEventListener('pointermove', event => {
  const scale = canvas.width / canvas.clientWidth;
  if (event.buttons) pen.lineTo(event.offsetX * scale, event.offsetY * scale);
  pen.stroke();
});

onClick('print', () => print());
onClick('form', () => {
  const page = window.open('', '_blank');
  page.document.write(
    '<title>' + TEXT.form + '</title><style>@page { size: A4 landscape }</style><h1>' + TEXT.form + '</h1>' +
    find('table').outerHTML + '<script>onload = () => { print(); close(); }<\/script>');
  page.document.close();
});
onClick('copy', () => {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([find('table').innerText], { type: 'text/plain' }));
  link.download = 'Abnahme.txt';
  link.click();
  URL.revokeObjectURL(link.href);
});
find('#image').addEventListener('click', event => (event.currentTarget.href = canvas.toDataURL()));
onClick('pdf', () =>
  window.ReactNativeWebView?.postMessage(
    JSON.stringify({ type: 'pdf', name: 'Abnahme.pdf', mime: 'application/pdf', data: TEXT.pdf })));
`;
