import type { DocModel } from '@/shared/report/docModel';
import { here, inApp, isPhone } from './device';
import { doc } from './doc';
import { pdfButton } from './pdfButton';
import { uiText } from './uiTexts';

const ID = 'tkdocOv';
/** Until the fonts and photos of a page for the app's printing are under way. */
const PRINT_MS = 400;

const FACE = 'font-family:Barlow,Arial,sans-serif;font-weight:600';
const VIEW = `position:fixed;inset:0;z-index:2147483000;display:flex;flex-direction:column;box-sizing:border-box;width:100vw;
height:100vh;height:100dvh;max-width:none;max-height:none;margin:0;border:0;padding:0;background:#E9E7E1`;
const BAR = `display:flex;flex-wrap:wrap;align-items:center;gap:8px;padding:8px 12px;background:#1B1830;color:#fff;${FACE};font-size:14px`;
// On a narrow phone it has a line of its own.
const CAPTION = 'flex:1 1 9em;min-width:0;overflow:hidden;text-overflow:ellipsis;white-space:nowrap';
// The page's own rules for buttons reach in here.
const BUTTON = `display:inline-block;width:auto;margin:0;min-height:44px;padding:0 16px;border-radius:6px;${FACE};font-size:15px;cursor:pointer`;
const MAIN = `${BUTTON};border:1px solid #fff;background:#fff;color:#1B1830`;
const OTHER = `${BUTTON};border:1px solid rgba(255,255,255,.5);background:transparent;color:#fff`;

/** Shows a document over the page, with its PDF and printing; in the app it goes straight to the app's printing. */
export function open(model: DocModel): Window | true {
  const page = doc({ ...model, noAuto: 1, autoPrint: 0 }).replace(
    '<div class="tkdoc-print-bar">',
    '<div class="tkdoc-print-bar" style="display:none">',
  );
  return (inApp() && printInApp(page)) || showOver(model, page);
}

function printInApp(page: string): Window | null {
  try {
    const view = here.open('');
    if (!view?.document) return null;
    view.document.write(page);
    view.document.close();
    setTimeout(() => view.print(), PRINT_MS);
    return view;
  } catch {
    return null;
  }
}

function showOver(model: DocModel, page: string): Window | true {
  const { document } = here;
  const old = document.getElementById(ID);
  old?.dispatchEvent(new Event('close'));

  const make = <K extends keyof HTMLElementTagNameMap>(name: K, css: string, text = '') => {
    const element = document.createElement(name);
    element.style.cssText = css;
    element.textContent = text;
    return element;
  };
  const button = (css: string, text: string, act: () => unknown) => {
    const made = make('button', css, text);
    made.type = 'button';
    made.onclick = act;
    return made;
  };

  const view = make('dialog', VIEW);
  view.id = ID;
  view.setAttribute('aria-label', model.title ?? '');
  const frame = make('iframe', 'flex:1;width:100%;border:0;background:#fff');
  frame.title = model.title ?? '';
  frame.srcdoc = page;

  const root = document.documentElement;
  const { overflow } = root.style;
  // The browser tells of a closed dialog late: whoever opens the next one at once must find the page as it was.
  const close = () => {
    if (!view.isConnected) return;
    view.remove();
    root.style.overflow = overflow;
  };
  view.addEventListener('close', close);

  const out = button(MAIN, uiText(model, 'pdf_print'), () => {
    frame.contentWindow?.focus();
    frame.contentWindow?.print();
  });
  out.setAttribute('data-tkdoc-out', '');
  const bar = make('div', BAR);
  bar.append(
    make('span', CAPTION, model.file || model.title || ''),
    out,
    ...(model.actions ?? []).map(({ label, onClick }) =>
      button(OTHER, label, () => {
        close();
        setTimeout(onClick);
      }),
    ),
    button(OTHER, uiText(model, 'close'), close),
  );
  view.append(bar, frame);
  root.style.overflow = 'hidden';
  document.body.append(view);
  if (view.showModal) view.showModal();
  else view.setAttribute('open', '');
  out.focus();
  if (isPhone() || model.pdfFile) {
    out.onclick = pdfButton(
      out,
      () => page,
      model,
      here,
      () => !view.isConnected,
    );
  }
  return frame.contentWindow ?? true;
}
