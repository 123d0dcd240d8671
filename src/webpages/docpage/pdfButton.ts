import type { DocModel, UiText } from '@/shared/report/docModel';
import { type Delivery, deliver, pdfName } from './deliver';
import { bridgeOf, inApp, isPhone } from './device';
import { ASIDE } from './pdf/frame';
import { makePdf } from './pdf/pdfFromHtml';
import type { PageWindow } from './records';
import { snapHtml } from './snapHtml';
import { uiText } from './uiTexts';

/** By then the page has been drawn, and the PDF is usually there at the first tap. */
const BEGIN_MS = 600;

type Made = { html: string; pdf: Blob; isWhole: boolean };

/**
 * Lets a button make and hand out a PDF of a page. `pageOf` gives the page as it is now: a PDF of an earlier state is
 * made anew, and one that lacks photos is handed out once at most.
 */
export function pdfButton(
  button: HTMLButtonElement,
  pageOf: () => string,
  model: DocModel,
  view: PageWindow,
  isOver?: () => boolean,
) {
  let made: Made | null = null;
  let job: Promise<void> | null = null;
  /** The user has waited for this PDF: his tap is spent, and a phone shares it only at a fresh one. */
  let isAwaited = false;
  const say = (key: UiText) => {
    button.textContent = uiText(model, key);
  };

  async function make() {
    button.setAttribute('aria-busy', 'true');
    say('pdf_making');
    try {
      const html = pageOf();
      made = { html, ...(await makePdf(html, { land: model.land, isOver }, view)) };
      say('pdf_file');
    } catch (error) {
      made = null;
      if (isOver?.()) return;
      console.error('PDF', error);
      say('pdf_fail');
    } finally {
      button.removeAttribute('aria-busy');
      job = null;
    }
  }
  const begin = () => {
    job ??= make();
    return job;
  };

  const isGood = () => made !== null && (made.isWhole || isAwaited) && made.html === pageOf();

  say('pdf_file');
  setTimeout(() => {
    if (!made && !isOver?.()) begin();
  }, BEGIN_MS);

  return async (event?: Event): Promise<Delivery | undefined> => {
    event?.preventDefault();
    event?.stopPropagation();
    if (job || !isGood()) {
      isAwaited = job !== null;
      await begin();
      // The page was changed meanwhile.
      if (made && made.html !== pageOf()) await begin();
      if (made && isAwaited && isPhone() && !bridgeOf(view)) {
        say('pdf_ready');
        return 'gesture';
      }
    }
    if (!made) return undefined;
    const { pdf, isWhole } = made;
    const { file, title } = model;
    const delivery = await deliver(pdf, pdfName(file || title), title, view, isAwaited);
    isAwaited = delivery === 'gesture';
    say(isAwaited ? 'pdf_ready' : 'pdf_file');
    if (!isWhole && !isAwaited) made = null;
    return delivery;
  };
}

type OutButton = HTMLButtonElement & { __pdf?: ReturnType<typeof pdfButton> };

/** The button above a document: prints it, or makes a PDF where printing is no help. */
export async function output(view: PageWindow, options: DocModel & { button?: OutButton } = {}) {
  const { document } = view;
  const wantsPdf = isPhone() || document.body.hasAttribute('data-tkdoc-pdf');
  if (!wantsPdf || inApp()) {
    view.focus();
    view.print();
    return undefined;
  }
  const { button = document.createElement('button') as OutButton, ...given } = options;
  const model = { file: document.title, uiLang: document.documentElement.lang.slice(0, 2), ...given };
  // What it says changes, and is no change of the document.
  button.setAttribute(ASIDE, '');
  button.__pdf ??= pdfButton(button, () => snapHtml(document), model, view);
  return button.__pdf();
}
