import { api } from '@/core/server/client';
import type { ClientLinksReply } from '@/features/setup/portal/records';
import { postFiles } from '@/shared/forms/postFiles';
import { standinInTest } from '../inTests';
import { publish } from './docs';

test('the customer finds the latest version of a document once, and nothing in it can run', async () => {
  const server = standinInTest();
  await server.signIn('markus');
  const share = (html: string) => {
    const doc = { title: 'Abweichungsbericht', html };
    return api('/api/client_docs.php?a=publish&pid=7', { kind: 'ncr', ref: 'insp:1', label: 'NCR-031', to: '', doc });
  };
  await share('<p>alt</p>');
  await share('<p>neu</p>');

  const portal = await (await fetch('/client.php?pid=7&preview=1')).text();
  const links = [...portal.matchAll(/href="(\/client_doc[^"]+)"/g)].map(([, link = '']) => link.replace('&amp;', '&'));
  expect(links).toHaveLength(1);
  const shown = await fetch(links[0] ?? '');
  expect(await shown.text()).toContain('"html":"\\u003cp>neu\\u003c/p>"');
  expect(shown.headers.get('Content-Security-Policy')).toContain("default-src 'none'");

  await server.signIn('petra');
  await expect(share('')).rejects.toThrow();
});

test('a customer needs his key and nothing else, as long as the link and the portal last', async () => {
  const server = standinInTest();
  const steel = server.state.steel(7);
  const [link] = steel.links;
  const views = Number(link?.views ?? 0);
  const doc = { title: 'Bericht', html: '<p>neu</p>' };
  publish(server.state, 7, server.state.users[0] as never, { kind: 'ncr', ref: 'a', label: '', to: '', doc } as never);
  const visit = async (path = link?.url ?? '') => {
    const reply = await fetch(path);
    return { status: reply.status, text: await reply.text() };
  };

  const { text } = await visit();
  expect(text).toContain(steel.project.name);
  // In his language, with somebody to ask; and the project manager sees that he has been here.
  expect(text).toMatch(/<td>93\s%<\/td>.*Markus Brandstätter/s);
  expect(Number(link?.views ?? 0) - views).toBe(1);
  const paper = /href="(\/client_doc[^"]+)"/.exec(text)?.[1]?.replaceAll('&amp;', '&');
  expect((await visit(paper)).text).toContain('neu');
  expect((await visit(paper?.replace(/k=[^&]+/, 'k=a'))).status).toBe(410);
  // He may have kept the address of one that was taken back.
  expect((await visit(paper?.replace(/id=\d+/, 'id=99'))).text).toContain('Projektleitung');
  // Another project's papers aren't his, whatever he writes into the address.
  expect((await visit(`${link?.url}&pid=12`)).text).toContain(steel.project.name);

  steel.portal.end = '2020-01-01';
  expect(await visit()).toMatchObject({ status: 410 });
  steel.portal.end = '';
  Object.assign(link ?? {}, { expires_on: '2020-01-01' });
  expect(await visit()).toMatchObject({ status: 410, text: expect.not.stringContaining(steel.project.name ?? '?') });
});

test('the customer of a new project reads its name and progress before it has stages', async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  const made = await postFiles<{ new_id: number }>('/api/home.php?a=projects', { action: 'create', name: 'Laufsteg' });
  const path = `/api/setup.php?a=cl_create&pid=${made.new_id}`;
  const { new: link } = await api<ClientLinksReply>(path, { label: '', lang: 'de' });
  expect(link?.mail?.s).toMatch(/ · Laufsteg$/);
  expect(await (await fetch(link?.url ?? '')).text()).toMatch(/<td>Laufsteg<\/td><td>0\s%<\/td>/);
});
