import { js } from '@/shared/web/hook/js';

// They stand in every page that `doc` writes. Where scripts are forbidden, the server allows them by their hash.

const ZOOM_CSS = `
[data-zoom]{cursor:zoom-in}
.tkdoc-zoom{position:fixed;inset:0;z-index:2147483647;display:grid;place-items:center;background:rgba(12,11,18,.9);
  cursor:zoom-out}
.tkdoc-zoom img{max-width:96vw;max-height:94vh}
@media print{.tkdoc-zoom{display:none}}
`;

/** The button above the page, and the large view of its photos. */
export const PAGE_SCRIPT = js`
{
document.querySelector('[data-tkdoc-out]').addEventListener('click', event => {
  const renderer = window.TAVIKDOC || (window.opener && window.opener.TAVIKDOC);
  if (renderer && renderer.output) renderer.output(window, { button: event.currentTarget });
  else window.print();
});
const closeZoom = () => document.querySelectorAll('.tkdoc-zoom').forEach(view => view.remove());
document.addEventListener('keydown', event => event.key === 'Escape' && closeZoom());
document.addEventListener('click', event => {
  const photo = event.target.closest('img[data-zoom]');
  if (!photo) return;
  event.preventDefault();
  const full = photo.getAttribute('data-full');
  const view = document.createElement('div');
  const picture = document.createElement('img');
  view.className = 'tkdoc-zoom';
  view.onclick = closeZoom;
  picture.onerror = () => {
    picture.onerror = null;
    picture.src = photo.src;
  };
  picture.src = !full || /^\s*javascript:/i.test(full) ? photo.src : full;
  view.append(picture);
  document.body.append(view);
});
}
`;

/** Prints the page when everything in it has come. */
export const PRINT_SCRIPT = js`
(async () => {
  if (document.fonts) await document.fonts.ready;
  const waiting = [...document.images].filter(photo => !photo.complete);
  await Promise.all(waiting.map(photo => new Promise(done => (photo.onload = photo.onerror = done))));
  setTimeout(() => print(), 250);
})();
`;

export const zoomStyle = `<style>${ZOOM_CSS}</style>`;
