import { render, screen, userEvent } from '@testing-library/react-native';
import { Share } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { useData } from '@/core/data/useData';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { opened } from '@/platform/__mocks__/links';
import { DialogHost } from '@/ui/DialogHost';
import { standinInTest } from '../../../../standin/inTests';
import { loadChecklist } from '../checklist/requests';
import { ClientAccess } from './ClientAccess';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: Share.sharedAction });

beforeEach(async () => {
  setLang('de');
  server = standinInTest();
  await server.signIn('markus');
  await loadWebDict(['setup.', 'common.']);
  jest.clearAllMocks();
});

function Host() {
  const query = useData(() => loadChecklist(HALL), []);
  return query.data && <ClientAccess pid={HALL} record={query.data} query={query} />;
}

async function open() {
  render(
    <>
      <Host />
      <DialogHost />
    </>,
  );
  await screen.findByText('Links');
}

const press = (name: string, i = 0) => userEvent.press(screen.getAllByRole('button', { name })[i] as ReactTestInstance);
const links = () => server.state.steel(HALL).links;
const full = (url = '') => `https://tavik.example${url}`;

test('a new link is ready to be shared, opened and mailed', async () => {
  await open();
  await press('Link erstellen');
  expect(screen.getByText('Geben Sie an, für wen der Link ist.')).toBeVisible();
  await userEvent.type(screen.getByLabelText('Für wen *'), ' Statiker ');
  await userEvent.type(screen.getByLabelText('Anrede'), 'Sehr geehrte Frau Huber');
  server.fail('/api/setup.php?a=cl_create', 'broken');
  await press('Link erstellen');
  expect(await screen.findByText(/^Serverfehler/)).toBeVisible();
  await press('Link erstellen');

  expect(await screen.findByText('Link ist bereit: Statiker')).toBeVisible();
  expect(screen.getByLabelText('Für wen *')).toHaveDisplayValue('');
  const address = full(links()[0]?.url ?? '');
  expect(screen.getByDisplayValue(address)).toBeVisible();
  expect(screen.getByText(address)).toBeVisible();
  await press('Teilen');
  expect(share).toHaveBeenCalledWith({ message: address });
  await press('Öffnen');
  await press('E-Mail');
  expect(opened.slice(-2)).toEqual([
    address,
    expect.stringMatching(/^mailto:\?subject=.*Sehr%20geehrte%20Frau%20Huber/),
  ]);
});

test('a link is renewed and revoked after a yes', async () => {
  await open();
  const old = links()[0]?.url;
  await press('Erneuern');
  await press('Abbrechen');
  expect(links()[0]?.url).toBe(old);
  await press('Erneuern');
  await press('Ja');
  expect(await screen.findByText('Link ist bereit: Bauleitung Huber Logistik')).toBeVisible();
  expect(screen.getByDisplayValue(full(links()[0]?.url ?? ''))).toBeVisible();
  expect(links()[0]?.url).not.toBe(old);

  await press('Widerrufen');
  await press('Ja');
  expect(await screen.findByText('Link widerrufen.')).toBeVisible();
  expect(screen.queryByText(/^Link ist bereit/)).toBeNull();
  expect(screen.queryByText('Bauleitung Huber Logistik')).toBeNull();
  await press('Alte Links (2)');
  expect(screen.getByText('Bauleitung Huber Logistik')).toBeVisible();
});

test('a link whose answer was lost is neither made nor renewed twice', async () => {
  const n = links().length;
  await open();
  await userEvent.type(screen.getByLabelText('Für wen *'), 'Statiker');
  server.fail('/api/setup.php?a=cl_create', 'lostReply');
  await press('Link erstellen');
  await press('Link erstellen');
  expect(await screen.findByText('Link ist bereit: Statiker')).toBeVisible();
  expect(links()).toHaveLength(n + 1);

  server.fail('/api/setup.php?a=cl_rotate', 'lostReply');
  await press('Erneuern');
  await press('Ja');
  await screen.findByText(full(links()[0]?.url ?? ''));
  expect(screen.queryByText('Link ist bereit: Statiker')).toBeNull();
  expect(server.received.filter(({ path }) => path.includes('cl_rotate'))).toHaveLength(1);
});

test('a link that a colleague has renewed meanwhile keeps its new address', async () => {
  await open();
  Object.assign(links()[0] ?? {}, { url: '/client.php?k=neu' });
  await press('Erneuern');
  await press('Ja');
  expect(await screen.findByText(full('/client.php?k=neu'))).toBeVisible();
  expect(links()[0]?.url).toBe('/client.php?k=neu');
});

test('the settings are saved, and empty contact details stay those of the project manager', async () => {
  await open();
  await userEvent.type(screen.getByLabelText('Hinweis an den Kunden'), 'Montage ab KW 12');
  expect(screen.getByLabelText('Name').props.placeholder).toBe('Markus Brandstätter');
  await userEvent.press(screen.getByRole('checkbox', { name: 'Ansprechpartner anzeigen' }));
  server.fail('/api/setup.php?a=cl_settings', 'broken');
  await press('Einstellungen speichern');
  expect(await screen.findByText(/^Serverfehler/)).toBeVisible();
  await press('Einstellungen speichern');
  expect(await screen.findByText('Einstellungen gespeichert.')).toBeVisible();
  expect(server.state.steel(HALL).portal).toMatchObject({ note: 'Montage ab KW 12', contact: false, contact_name: '' });
  expect(screen.getByLabelText('Hinweis an den Kunden')).toHaveDisplayValue('Montage ab KW 12');
});

test('who may not change the access still shares its links', async () => {
  await server.signIn('ingrid');
  await open();
  expect(screen.getByText('Das ändert nur der Projektleiter.')).toBeVisible();
  for (const name of ['Link erstellen', 'Einstellungen speichern', 'Erneuern', 'Widerrufen']) {
    expect(screen.queryByRole('button', { name })).toBeNull();
  }
  await press('Teilen');
  expect(share).toHaveBeenCalledWith({ message: full(links()[0]?.url ?? '') });
  // An older link, whose address nobody knows any more.
  expect(screen.getByText('DE · endet auf …9fKd')).toBeVisible();
});

test('without active links the list says so', async () => {
  for (const link of links()) link.state = 'revoked';
  await open();
  expect(screen.getByText('Keine aktiven Links.')).toBeVisible();
  screen.unmount();
  links().length = 0;
  await open();
  expect(screen.getByText('Noch keine Links.')).toBeVisible();
});
