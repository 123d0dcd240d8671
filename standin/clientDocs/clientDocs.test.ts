import { api } from '@/core/server/client';
import { standinInTest } from '../inTests';

test('the customer finds the latest version of a document once, and nothing in it can run', async () => {
  const server = standinInTest();
  await server.signIn('markus');
  const publish = (html: string) => {
    const doc = { title: 'Abweichungsbericht', html };
    return api('/api/client_docs.php?a=publish&pid=7', { kind: 'ncr', ref: 'insp:1', label: 'NCR-031', to: '', doc });
  };
  await publish('<p>alt</p>');
  await publish('<p>neu</p>');

  const portal = await (await fetch('/client.php?pid=7&preview=1')).text();
  const links = [...portal.matchAll(/href="(\/client_doc[^"]+)"/g)].map(([, link = '']) => link.replace('&amp;', '&'));
  expect(links).toHaveLength(1);
  const shown = await fetch(links[0] ?? '');
  expect(await shown.text()).toContain('"html":"\\u003cp>neu\\u003c/p>"');
  expect(shown.headers.get('Content-Security-Policy')).toContain("default-src 'none'");

  await server.signIn('petra');
  await expect(publish('')).rejects.toThrow();
});
