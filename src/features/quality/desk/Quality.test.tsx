import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { openHref } from '@/shell/links/openHref';
import { standinInTest } from '../../../../standin/inTests';
import { ncrs } from '../../../../standin/ncr/ncrs';
import { HALL } from '../../../../standin/sample/projects';
import Quality from './Quality';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, more = '') => openApp(user, `/quality?pid=${HALL}${more}`, { quality: Quality });

/** What stands beside the name of the first tab. */
const countDue = (count: number) => screen.findByText(String(count));

test('a quality manager makes one check after the other, of the kind that she has chosen', async () => {
  await open('ingrid');
  await countDue(124);
  await press(/^Prüfung: Alle · 124$/);
  await press(/^Form · 53$/, 'radio');
  await press(/^PF-14-2/);
  await press('Alles in Ordnung');
  await press('Speichern und weiter');
  await screen.findByText('Bericht gespeichert: In Ordnung');
  await countDue(123);
  await press('Alles in Ordnung');
  screen.getByText(/^Abschnitt .* · BT-1-2$/);

  server.fail('/api/awform.php?a=list&pid=7&v=pending', 'lostRequest');
  await press('Speichern und weiter');
  await screen.findByText(/^Laden fehlgeschlagen/);
  expect(screen.queryByRole('button', { name: 'Alles in Ordnung' })).toBeNull();
  await press('Erneut versuchen');
  await countDue(122);

  await press('Meine Berichte', 'tab');
  await press(/^PF-14-2 · Form/);
  await screen.findByText('Ergebnis: In Ordnung');
  expect(screen.queryByRole('button', { name: 'Speichern und weiter' })).toBeNull();
});

test('a site manager reports what was found on site', async () => {
  await open('emre');
  const before = ncrs(server.state, HALL).length;
  server.fail('/api/awform.php?a=get', 'lostRequest');
  await press('NCR melden');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await press('NCR melden');
  await press('Weiter');
  await screen.findByRole('button', { name: /: Auf der Baustelle$/ });
  await userEvent.type(screen.getByLabelText('Was stimmt nicht?'), 'Verzogen');
  await press('NCR anlegen');
  await screen.findByText(/^NCR-\d+ ist angelegt/);
  expect(ncrs(server.state, HALL)).toHaveLength(before + 1);
  await press(/^NCR der Werkstatt/, 'tab');
  await screen.findByText('Verzogen');
});

test('the share of samples is changed beside the plan', async () => {
  const app = await open('ingrid', '&tab=itp');
  const field = await screen.findByLabelText('Anteil der Stichproben (%)');
  await userEvent.clear(field);
  await userEvent.type(field, '12,5');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  await press('Quoten', 'tab');
  await screen.findByText(/\(Ziel 12,5 %\)$/);
  await press('Prüfplan', 'tab');
  await press('Prüfplan bearbeiten');
  await waitFor(() => expect(app.getPathname()).toBe('/pruefplan'));
});

test('the lists of an inspector do not mark samples', async () => {
  // The platform has some who open this page; the sample hasn't.
  const send = globalThis.fetch;
  globalThis.fetch = async (...call) => {
    const reply = await send(...call);
    const isContext = String(call[0]).includes('quality_context');
    return isContext ? Response.json({ ...(await reply.json()), role: 'kp' }) : reply;
  };
  await openApp('ingrid', '/', { quality: Quality });
  await act(async () => openHref(`/quality.php?pid=${HALL}#rep`));
  await screen.findByText(/^Ingrid Löwenstein · Prüfer/);
  await press(/^Bericht: /);
  expect(screen.queryByRole('radio', { name: 'Stichprobe' })).toBeNull();
});
