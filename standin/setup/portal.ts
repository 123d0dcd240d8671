import { randomBytes } from 'node:crypto';
import type { Context } from 'hono';
import type { ClientLink, ClientLinksReply, ClientPortalConfig } from '@/features/setup/portal/records';
import { stamp } from '../days';
import { type Actions, type Env, projectId, refuse } from '../protocol';
import type { Steel } from '../steel/records';
import { projectName, steelOf } from '../steel/request';
import { textIn } from '../texts/serverTexts';
import { linksOf, managerOf } from './portalLinks';
import { setupToEdit } from './rights';

type LinkForm = { label: string; lang: string; expires_on: string; salutation: string };
type PortalForm = Omit<ClientPortalConfig, 'contact' | 'pm'> & { contact: 0 | 1 };

export function portalOf(c: Context<Env>) {
  const steel = steelOf(c);
  return { client_links: linksOf(steel), client_cfg: configOf(c, steel) };
}

/** `/api/setup.php`, as far as the customer's access goes. */
export const portal: Actions = {
  async cl_create(c) {
    const steel = setupToEdit(c);
    const { salutation, ...form } = await c.req.json<LinkForm>();
    const link: ClientLink = {
      id: steel.links.length + 1,
      ...form,
      label: form.label.trim(),
      state: 'active',
      created_at: stamp(),
      created_by: c.var.user.name,
      last_viewed_at: '',
      views: 0,
    };
    steel.links.unshift(link);
    return open(c, steel, link, salutation);
  },
  async cl_rotate(c) {
    const steel = setupToEdit(c);
    return open(c, steel, await linkOf(c, steel));
  },
  async cl_revoke(c): Promise<ClientLinksReply> {
    const steel = setupToEdit(c);
    const revoked = { state: 'revoked', url: '', revoked_at: stamp(), revoked_by: c.var.user.name };
    Object.assign(await linkOf(c, steel), revoked);
    return { links: linksOf(steel) };
  },
  async cl_settings(c) {
    const steel = setupToEdit(c);
    const { contact, ...form } = await c.req.json<PortalForm>();
    steel.portal = { ...form, contact: contact === 1 };
    return { client_cfg: configOf(c, steel) };
  },
};

async function linkOf(c: Context<Env>, { links }: Steel) {
  const { id } = await c.req.json<{ id: ClientLink['id'] }>();
  return links.find(link => link.id === id) ?? refuse('Bulunamadı.', 404);
}

/** Gives a link a new address; the old one is worth nothing from then on. */
function open(c: Context<Env>, steel: Steel, link: ClientLink, salutation = ''): ClientLinksReply {
  const secret = randomBytes(18).toString('base64url');
  link.url = `/client.php?k=${secret}`;
  link.hint = `…${secret.slice(-4)}`;
  const text = (key: string) => textIn(link.lang ?? '', `setup.cl.${key}`);
  const body = [`${salutation || text('mail_hello')},`, text('mail_body'), new URL(link.url, c.req.url).href];
  const mail = {
    s: `${text('mail_subject')} · ${projectName(c.var.state, projectId(c))}`,
    b: [...body, c.var.user.name].join('\n\n'),
  };
  return { links: linksOf(steel), new: { url: link.url, mail } };
}

const configOf = (c: Context<Env>, { portal }: Steel): ClientPortalConfig => ({
  ...portal,
  pm: managerOf(c.var.state, projectId(c)),
});
