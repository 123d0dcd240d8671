import { saveB64, sayNoFile } from './handOver';
import { type PrintChoice, printHtml, sayNoDocument } from './printHtml';

type Frame = {
  /** What the user wants with the document, where he has said so already. */
  choice?: PrintChoice;
  /** The page that has come is a document with this title; it is empty for any other page. */
  onDoc?: (title: string) => void;
};

/** Reads the text that a page of the platform posts to the app; true when the app knows what it says. */
export function onFrameMessage(text: string, { choice, onDoc }: Frame = {}): boolean {
  const message = read(text);
  const field = (name: string) => String(message[name] ?? '');

  if (message.tavikPrint) {
    if (message.error) sayNoDocument(field('error'));
    else if (message.html) {
      printHtml({ html: field('html'), title: field('title'), land: Boolean(message.land) }, choice);
    }
    return true;
  }
  if ('tavikDoc' in message) {
    onDoc?.(field('tavikDoc'));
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
