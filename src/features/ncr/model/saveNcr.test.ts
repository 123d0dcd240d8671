import { api } from '@/core/server/client';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../../standin/inTests';
import { type NcrListItem, readNcrList } from '../records';
import { ncrDraft, ncrSaveBody } from './draft';
import { ncrPath } from './path';
import { loadNcr, type NcrChanges, saveNcr } from './saveNcr';

const SCOPE = { pid: 7, area: '' } as const;

/** An open record as the user sees it, while a colleague may change it. */
async function openRecord() {
  const server = standinInTest();
  await server.signIn('markus');
  setLang('de');
  const { items } = readNcrList(await api(ncrPath(SCOPE, 'list')));
  const { key } = items.find(({ status }) => status === 'open') as NcrListItem;
  const seen = await loadNcr(SCOPE, key);
  return {
    server,
    seen,
    colleague: (changes: NcrChanges) =>
      api(ncrPath(SCOPE, 'save'), ncrSaveBody(seen, { ...ncrDraft(seen), ...changes })),
    sent: () => server.received.filter(({ path }) => path.includes('a=save')).length,
  };
}

const CLOSED: NcrChanges = { status: 'closed', root_cause: 'design', corrective: 'Neu geschweißt' };

test('a corrected word leaves what a colleague has done meanwhile', async () => {
  const { seen, colleague } = await openRecord();
  await colleague(CLOSED);
  const { item, isSaved } = await saveNcr(SCOPE, seen, { preventive: 'Naht vorwärmen' });
  expect(isSaved).toBe(true);
  expect(item).toMatchObject({ ...CLOSED, preventive: 'Naht vorwärmen' });
});

test.each<[string, NcrChanges, NcrChanges]>([
  ['moved on', CLOSED, { status: 'in_fix' }],
  ['written in', { corrective: 'Futterblech' }, { corrective: 'Neu geschweißt' }],
  ['made void', { status: 'void', void_reason: 'Doppelt' }, { preventive: 'Naht vorwärmen' }],
])('a record that was %s meanwhile is shown as it is', async (_case, done, changes) => {
  const { seen, colleague, sent } = await openRecord();
  await colleague(done);
  const { item, isSaved } = await saveNcr(SCOPE, seen, changes);
  expect([isSaved, sent()]).toEqual([false, 1]);
  expect(item).toMatchObject(done);
});

test('a proof isn’t dropped when the record was handed back meanwhile', async () => {
  const { seen, colleague } = await openRecord();
  await colleague({ status: 'verified' });
  const verified = await loadNcr(SCOPE, seen.key);
  await colleague({ status: 'in_fix' });
  expect(await saveNcr(SCOPE, verified, { verify_note: 'Sitzt' })).toMatchObject({ isSaved: false });
});

test.each<NcrChanges>([
  { status: 'in_fix', corrective: 'Neu schweißen' },
  { status: 'void', void_reason: 'Doppelt' },
])('a move whose answer was lost can be repeated: %j', async changes => {
  const { server, seen } = await openRecord();
  server.fail('/api/ncr.php?a=save', 'lostReply');
  await expect(saveNcr(SCOPE, seen, changes)).rejects.toThrow('Keine Verbindung');
  expect(await saveNcr(SCOPE, seen, changes)).toMatchObject({ isSaved: true, item: changes });
});

test('a cost that is no figure isn’t taken as empty', async () => {
  const { seen, sent } = await openRecord();
  await expect(saveNcr(SCOPE, seen, { cost: '12,5,' })).rejects.toThrow('Gültige Zahl');
  expect(sent()).toBe(0);
});

test('where the reply lacks the record it is loaded again', async () => {
  const { seen } = await openRecord();
  const { fetch } = globalThis;
  globalThis.fetch = async (url, init) => {
    const answer = await fetch(url, init);
    return String(url).includes('a=save') ? Response.json({ item: null }) : answer;
  };
  const { item } = await saveNcr(SCOPE, seen, { preventive: 'Naht vorwärmen' });
  expect(item.preventive).toBe('Naht vorwärmen');
});
