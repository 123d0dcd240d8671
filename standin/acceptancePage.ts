import { html, raw } from 'hono/html';
import { json, pageGlobals } from './pages';
import { textIn } from './texts/serverTexts';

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
${button('pdf')}${button('open')}${button('publish')}
<a href="/ncr.php?pid=7">${text('ncr')}</a>
<a href="https://www.example.org/en-1090">EN 1090-2</a>
<script src="/assets/print-doc.js"></script>
<script>
${raw(pageGlobals(lang))}
const TEXT = ${raw(json({ form: text('form'), note: text('note'), sign: text('sign') }))};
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
const record = () => ({
  lang: TK.lang,
  title: TEXT.form,
  file: 'Abnahme',
  meta: [[TEXT.note, find('textarea').value]],
  html: '<table class="t">' + find('table').innerHTML + '</table><p><img src="' + canvas.toDataURL() + '"></p>',
  sign: [TEXT.sign],
});
onClick('pdf', async () => {
  const pdf = await TAVIKDOC.pdfFromHtml(TAVIKDOC.doc(record()));
  TAVIKDOC.deliver(pdf, TAVIKDOC.pdfName('Abnahme'));
});
onClick('open', () => TAVIKDOC.open(record()));
onClick('publish', async event => {
  const button = event.currentTarget;
  const pid = new URLSearchParams(location.search).get('pid');
  await TAVIKDOC.publish({ pid, kind: 'abn', ref: 'abn', label: TEXT.form }, record());
  button.textContent += ' ✓';
});
`;
