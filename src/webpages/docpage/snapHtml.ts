import { ASIDE } from './pdf/frame';

type Field = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;

/** The page as it stands, with what was typed and drawn in it, but without the bar above and what we have added. */
export function snapHtml(doc: Document): string {
  // In a document of its own the copy loads nothing.
  const copy = doc.implementation.createHTMLDocument('').importNode(doc.documentElement, true);
  // In pairs: both have the same elements in the same order.
  const pairs = <T extends Element>(selector: string) =>
    [...copy.querySelectorAll<T>(selector)].map(
      (each, i) => [each, doc.querySelectorAll<T>(selector)[i] as T] as const,
    );
  for (const [canvas, live] of pairs<HTMLCanvasElement>('canvas')) copyDrawing(canvas, live);
  for (const [field, live] of pairs<Field>('input,textarea,select')) copyValue(field, live);
  for (const each of copy.querySelectorAll(`[${ASIDE}],.tkdoc-print-bar,.tkdoc-zoom`)) each.remove();
  if (/^http/.test(doc.URL) && !copy.querySelector('base')) {
    const base = doc.createElement('base');
    base.href = doc.URL;
    copy.querySelector('head')?.prepend(base);
  }
  return `<!DOCTYPE html>${copy.outerHTML}`;
}

function copyDrawing(canvas: HTMLCanvasElement, live: HTMLCanvasElement) {
  const picture = live.ownerDocument.createElement('img');
  try {
    picture.src = live.toDataURL('image/png');
  } catch {
    // It holds a picture of another site.
    return;
  }
  picture.className = live.className;
  picture.style.cssText = `${live.style.cssText};width:${live.offsetWidth}px;height:${live.offsetHeight}px`;
  canvas.replaceWith(picture);
}

function copyValue(field: Field, live: Field) {
  if ('options' in field && 'options' in live) {
    for (const [i, option] of [...field.options].entries()) {
      option.toggleAttribute('selected', Boolean(live.options[i]?.selected));
    }
  } else if (field.localName === 'textarea') field.textContent = live.value;
  else if (/^(checkbox|radio)$/.test(live.type)) {
    field.toggleAttribute('checked', (live as HTMLInputElement).checked);
  } else if (/^(file|password)$/.test(live.type)) field.removeAttribute('value');
  else field.setAttribute('value', live.value);
}
