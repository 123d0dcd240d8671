import { type Context, Hono } from 'hono';
import { html } from 'hono/html';
import type { ClientLink } from '@/features/setup/portal/records';
import { stamp } from '../days';
import { docPage, page } from '../pages';
import type { Env } from '../protocol';
import { managerOf, openedBy } from '../setup/portalLinks';
import { stageTable } from '../steel/pages';
import { clientDocs, docList } from './docs';

type Opened = { pid: number; lang?: string; key?: string; link?: ClientLink };

/** What the customer sees of a project. */
export function portalPage(c: Context<Env>, { pid, lang, key, link }: Opened) {
  const { state } = c.var;
  if (link) Object.assign(link, { views: Number(link.views ?? 0) + 1, last_viewed_at: stamp() });
  const steel = state.steel(pid);
  const { note, contact, contact_name, contact_phone, contact_mail } = steel.portal;
  const pm = managerOf(state, pid);
  const person = [contact_name || pm.name, contact_phone || pm.phone, contact_mail || pm.mail].filter(Boolean);
  const body = html`${note && html`<p style="white-space:pre-line">${note}</p>`}${stageTable(state, pid, lang)}${
    contact !== false && html`<p>${person.join(' · ')}</p>`
  }${docList(state, pid, lang, key)}`;
  return page(c, 'client', body, lang);
}

/** One document, as somebody's phone or page has published it. */
export function portalDoc(c: Context<Env>, { pid, lang }: Opened) {
  const found = clientDocs(c.var.state, pid).find(({ id }) => id === Number(c.req.query('id')));
  if (found) return docPage(c, found.doc, { isForeign: true });
  c.status(410);
  return page(c, 'client_gone', '', lang);
}

/** Opens a page with the key of a customer's link; other requests need a session. */
const withKey =
  (show: (c: Context<Env>, opened: Opened) => Response | Promise<Response>) =>
  async (c: Context<Env>, next: () => Promise<void>) => {
    const key = c.req.query('k');
    if (!key) return next();
    const opened = openedBy(c.var.state, key);
    if (opened) return show(c, { ...opened, key });
    c.status(410);
    return page(c, 'client_over');
  };

export const customerPages = new Hono<Env>()
  .get('/client.php', withKey(portalPage))
  .get('/client_doc.php', withKey(portalDoc));
