import { render, screen } from '@testing-library/react-native';
import { unsaved } from '@/core/leaving';
import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { press } from '@/shell/frame/testing/press';
import { DialogHost } from '@/ui/DialogHost';
import { standinInTest } from '../../../../standin/inTests';
import { ncrPath } from '../model/path';
import { loadNcr } from '../model/saveNcr';
import { readNcrList } from '../records';
import { SharePanel } from './SharePanel';

const server = standinInTest('de');
const published = () => server.received.filter(({ path }) => path.startsWith('/api/client_docs.php')).at(-1)?.body;

test('the customer gets what was chosen, in his language, and nothing of the costs', async () => {
  const scope = { pid: 7, area: '' } as const;
  await server.signIn('markus');
  setLang('de');
  await loadWebDict(['ncr.', 'in.', 'common.']);
  const list = readNcrList(await api(ncrPath(scope, 'list')));
  const { key = '' } = list.items.find(({ photos, parts_n, cost }) => photos && parts_n && cost) ?? {};
  const record = await loadNcr(scope, key);
  const [onClose, openLink] = [jest.fn(), jest.fn()];
  render(
    <>
      <SharePanel record={record} list={list} openLink={openLink} onClose={onClose} />
      <DialogHost />
    </>,
  );
  await press('Verlauf', 'checkbox');
  await press('Sprache des Berichts: Deutsch');
  await press('Englisch', 'radio');

  unsaved.write([{ screen: '' }]);
  await press('Teilen');
  await screen.findByText('Im Bericht steht nur, was gespeichert ist.');
  await press('Abbrechen');
  expect(published()).toBeUndefined();
  unsaved.write([]);

  server.fail('/api/ncr.php?a=photo', 'broken');
  server.fail('/api/client_docs.php', 'lostRequest');
  await press('Teilen');
  await screen.findByText('1 Foto fehlt im Dokument.');
  await press('OK');
  await screen.findByText('Nicht geteilt');
  await press('OK');
  expect(onClose).not.toHaveBeenCalled();

  await press('Teilen');
  await screen.findByText('Der Kunde kann den Bericht sehen.');
  expect(onClose).toHaveBeenCalled();
  const { doc, ...rest } = published() as { doc: { html: string } };
  expect(rest).toEqual({ kind: 'ncr', ref: key, label: record.code, to: '' });
  expect(doc).toMatchObject({ lang: 'en', title: `Non-conformance report ${record.code}` });
  expect(doc.html).toContain('History');
  expect(doc.html).toContain('data:image/');
  expect(doc.html).not.toMatch(/€|Cost|Hour|<script|\/api\//);
});
