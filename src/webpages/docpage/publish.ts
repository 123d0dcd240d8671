import type { DocFact, DocModel, Publication } from '@/shared/report/docModel';
import { here } from './device';
import { asJpeg, fewAtATime } from './photos';
import type { PublishTarget } from './records';

/** Gives a document to the customer in his portal, with its photos in it: he can't reach the platform's files. */
export async function publish({ pid, kind, ref, label = '', to = '' }: PublishTarget, model: DocModel) {
  const { noAuto, autoPrint, ...doc } = model;
  const { html, raw, meta } = doc;
  const body: Publication = { kind, ref: String(ref ?? ''), label, to, doc: { ...doc, html: await inlineImgs(html) } };
  if (raw) body.doc.raw = await inlineImgs(raw);
  if (meta) {
    body.doc.meta = await Promise.all(
      meta.map(async (fact): Promise<DocFact> => (fact?.[2] ? [fact[0], await inlineImgs(String(fact[1])), 1] : fact)),
    );
  }
  const reply = await fetch(`/api/client_docs.php?a=publish&pid=${encodeURIComponent(pid)}`, {
    method: 'POST',
    credentials: 'same-origin',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });
  const answer: { ok?: unknown; error?: string } = (await reply.json().catch(() => null)) ?? {};
  if (!reply.ok || !answer.ok) throw new Error(answer.error || String(reply.status));
  return answer;
}

const IMG = /<img\b[^>]*>/gi;
const SRC = /(\ssrc=")([^"]*)"/i;
const sourceOf = (tag: string) => SRC.exec(tag)?.[2] ?? '';

/** Markup whose photos need no server. One that can't be had is left out; the logo stays a link. */
export async function inlineImgs(html: string | null = ''): Promise<string> {
  const markup = html ?? '';
  const sources = new Set((markup.match(IMG) ?? []).map(sourceOf));
  const photos = new Map<string, string>();
  await fewAtATime(sources, async source => {
    if (!source || /^data:|\/logo\.png(\?|$)/i.test(source)) return;
    photos.set(source, await load(source.replaceAll('&amp;', '&')).catch(() => ''));
  });
  return markup.replace(IMG, tag => {
    const photo = photos.get(sourceOf(tag));
    return photo === undefined ? tag : photo && tag.replace(SRC, (_, start) => `${start}${photo}"`);
  });
}

function load(address: string): Promise<string> {
  const photo = new Image();
  // Without it the picture of another site can be shown, but not read.
  if (new URL(address, here.location.href).origin !== here.location.origin) photo.crossOrigin = 'anonymous';
  return new Promise((resolve, reject) => {
    photo.onerror = reject;
    photo.onload = () => {
      try {
        resolve(asJpeg(photo));
      } catch (error) {
        reject(error);
      }
    };
    photo.src = address;
  });
}
