import { dataUrl } from './dataUrl';
import { bridgeOf, here, isPhone } from './device';
import { ASIDE } from './pdf/frame';
import type { PageWindow } from './records';

/** What became of a PDF. `gesture`: the phone shares it only at a fresh tap. */
export type Delivery = 'app' | 'shared' | 'cancel' | 'gesture' | 'download';

/** The name of a title's PDF, in which no system finds fault. */
export function pdfName(title?: string | null): string {
  const name = (title || 'TAVIK')
    .replace(/\.pdf$/i, '')
    .replace(/[\\/:*?"<>|\r\n]+/g, '_')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, 120);
  return `${name || 'TAVIK'}.pdf`;
}

/** Hands a PDF to the app, else to the phone's share sheet, else to the downloads. */
export async function deliver(
  pdf: Blob,
  name: string,
  title = name,
  view: PageWindow = here,
  isTapSpent = false,
): Promise<Delivery> {
  const bridge = bridgeOf(view);
  if (bridge) {
    try {
      const [, data] = (await dataUrl(pdf)).split(',');
      bridge.postMessage(JSON.stringify({ type: 'pdf', name, mime: 'application/pdf', data }));
      return 'app';
    } catch {
      return download(pdf, name, view);
    }
  }
  const share = isPhone() && sharing(pdf, name, view);
  if (!share) return download(pdf, name, view);
  try {
    await view.navigator.share({ ...share, title });
    return 'shared';
  } catch (error) {
    const reason = (error as Error).name;
    if (reason === 'AbortError') return 'cancel';
    if (reason === 'NotAllowedError' && !isTapSpent) return 'gesture';
    return download(pdf, name, view);
  }
}

function sharing(pdf: Blob, name: string, { navigator }: PageWindow) {
  try {
    const share = { files: [new File([pdf], name, { type: 'application/pdf' })] };
    return navigator.canShare(share) && share;
  } catch {
    return false;
  }
}

/** The address of the file must outlive the click: some phones ask first where to put it. */
const KEPT_MS = 60_000;

function download(pdf: Blob, name: string, { document }: PageWindow): 'download' {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(pdf);
  link.download = name;
  link.rel = 'noopener';
  link.hidden = true;
  link.setAttribute(ASIDE, '');
  (document.body ?? document.documentElement).append(link);
  link.click();
  setTimeout(() => {
    link.remove();
    URL.revokeObjectURL(link.href);
  }, KEPT_MS);
  return 'download';
}
