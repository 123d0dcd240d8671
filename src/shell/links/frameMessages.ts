import { saveB64, sayNoFile } from './handOver';
import { printHtml, sayNoDocument } from './printHtml';

/** Reads the text that a page of the platform posts to the app; true when it is a document to print or to hand over. */
export function onFrameMessage(text: string): boolean {
  const message = read(text);
  const field = (name: string) => String(message[name] ?? '');

  if (message.tavikPrint) {
    if (message.error) sayNoDocument(field('error'));
    else if (message.html) printHtml({ html: field('html'), title: field('title'), land: Boolean(message.land) });
    return true;
  }
  if (message.tavikFile) {
    if (message.error) sayNoFile(field('error'));
    else saveB64({ name: field('name'), mime: field('mime'), b64: field('b64') });
    return true;
  }
  if (message.type !== 'pdf') return false;
  if (message.data) saveB64({ name: field('name') || 'TAVIK.pdf', mime: 'application/pdf', b64: field('data') });
  else sayNoDocument();
  return true;
}

function read(text: string): Record<string, unknown> {
  try {
    return Object(JSON.parse(text));
  } catch {
    return {};
  }
}
