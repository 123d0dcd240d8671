import { html } from 'hono/html';
import type { Publication } from '@/shared/report/docModel';
import { stamp } from '../days';
import type { Account, State } from '../state';
import { nextId, store } from '../store';
import { textIn } from '../texts/serverTexts';
import { date } from '../words';

/** What `kind` and `ref` name is published once: its latest version stands for it. */
type ClientDoc = Publication & { id: number; at: string; by: string };

/** The newest last. */
export const clientDocs = store((_, _pid: number): ClientDoc[] => []);

export function publish(state: State, pid: number, { name: by }: Account, sent: Publication) {
  const all = clientDocs(state, pid);
  const known = all.findIndex(({ kind, ref }) => kind === sent.kind && ref === sent.ref);
  const [before] = known < 0 ? [] : all.splice(known, 1);
  const id = before?.id ?? nextId(all);
  all.push({ ...sent, id, at: stamp(), by });
}

/** The customer finds none of this kind any more. */
export function unpublish(state: State, pid: number, kind: string) {
  const all = clientDocs(state, pid);
  all.splice(0, all.length, ...all.filter(each => each.kind !== kind));
}

/** The documents as the customer finds them. */
export function docList(state: State, pid: number, lang?: string, key?: string) {
  const way = key ? `k=${encodeURIComponent(key)}` : `pid=${pid}`;
  const links = clientDocs(state, pid).map(
    ({ id, label, doc, at }) =>
      html`<a href="/client_doc.php?${way}&id=${id}">${[doc.title, label, date(lang, at)].filter(Boolean).join(' · ')}</a>`,
  );
  return links.length > 0 && html`<h2 id="docs">${textIn(lang, 'page.client_docs')}</h2>${links.reverse()}`;
}
