import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import type { ReactTestInstance } from 'react-test-renderer';
import { useWebDict } from '@/core/server/webDict';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { docNow } from '@/shared/report/openReport';
import { openApp } from '@/shell/frame/testing/openApp';
import { retype } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { TrText } from '@/ui/TrText';
import { standinInTest } from '../../../../../standin/inTests';
import { ncrs } from '../../../../../standin/ncr/ncrs';
import { reports } from '../../../../../standin/work/board/reports';
import Board from '../Board';
import type { AwCheckKey, AwReportBody } from '../records';
import { CheckReport } from './CheckReport';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

/** A screen that goes from one check of a piece to the next. */
const screenOf = (unit: string, k: number, checks: AwCheckKey[]) =>
  function Checks() {
    const dict = useWebDict('hg.', 'common.');
    const [place, setPlace] = useState(0);
    const [message, setMessage] = useState('');
    const check = checks[place];
    return (
      <>
        <TrText>{message}</TrText>
        {dict.ready && check && (
          <CheckReport
            {...{ pid: HALL, unit, k, check }}
            onClose={() => setPlace(-1)}
            onDone={setMessage}
            onNext={() => setPlace(place + 1)}
          />
        )}
      </>
    );
  };

const press = async (name: string | RegExp, place = -1) =>
  userEvent.press((await screen.findAllByRole('button', { name })).at(place) as ReactTestInstance);
const sent = () =>
  server.received.filter(({ path }) => path.includes('a=report_save')).map(({ body }) => body as AwReportBody);

test('a sample is checked in full, and neither a photo nor an answer is lost or stored twice', async () => {
  await openApp('ingrid', `/awform?pid=${HALL}`, { awform: screenOf('p:p421', 8, ['weld', 'paint']) });
  await press('Alles in Ordnung');
  await screen.findByText('Ergebnis: Unvollständig');
  await press('Nötig');
  await press(/^Zerstörungsfreie Prüfung .* 1: —$/);
  await userEvent.press(screen.getByRole('radio', { name: 'MT' }));
  await press('Ausstehend');
  await screen.findByText('Ergebnis: ZfP ausstehend');
  phone.picks = [{ uri: 'seam', width: 400, height: 300, fileName: 'seam.heic' }];
  await writeBytes('seam.jpg', new Uint8Array(2));
  await press('Aus Galerie');

  await press('Schließen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');
  server.fail('/api/awform.php?a=photo_up', 'lostRequest');
  await press('Speichern und weiter');
  await screen.findByRole('alert');
  server.fail('/api/awform.php?a=report_save', 'lostReply');
  await press('Speichern und weiter');
  await screen.findByRole('alert');
  await press('Speichern und weiter');
  await screen.findByText('Bericht gespeichert: ZfP ausstehend');
  const [first, second] = sent();
  expect(second).toEqual(first);
  expect(first).toMatchObject({ ndt: { req: 'var', rows: [{ m: 'MT', st: 'wait' }] }, photos: [expect.any(String)] });

  await screen.findByText('Beschichtungsprüfung');
  await press('Schicht hinzufügen');
  await press('Schicht hinzufügen');
  await press('Löschen');
  await userEvent.type(screen.getByLabelText('Soll'), '100');
  await userEvent.type(screen.getByLabelText('Kleinster Wert'), '80');
  expect(screen.queryByText(/liegt unter 80 %|entsteht eine NCR/)).toBeNull();
  await retype('Kleinster Wert', '79,5');
  screen.getByText('Der kleinste Wert liegt unter 80 % des Solls.');
  await press('Beanstandet', 1);
  screen.getByText('Beim Speichern entsteht eine NCR.');
  const before = ncrs(server.state, HALL).length;
  await press('Speichern');
  await screen.findByText(/^Bericht gespeichert: Beanstandet · NCR-\d+ angelegt$/);
  expect(ncrs(server.state, HALL)).toHaveLength(before + 1);
});

test('a report that was stored unheard and waits in its closed sheet has its photo once', async () => {
  await openApp('ingrid', `/awform?pid=${HALL}&part=p:p421`, { awform: Board });
  await press(/eintragen$/, 0);
  phone.picks = [{ uri: 'seam', width: 400, height: 300, fileName: 'seam.heic' }];
  await writeBytes('seam.jpg', new Uint8Array(2));
  await pressAll('Alles in Ordnung', 'Aus Galerie');
  server.fail('/api/awform.php?a=report_save', 'lostReply');
  await pressAll(/^Speichern/, 'Schließen', 'Später senden', 'Ansehen', 'Seite öffnen', /^Speichern/);
  expect(sent().map(({ photos }) => photos.length)).toEqual([1, 1]);
});

test('a note that was emptied without a line is empty once it is sent', async () => {
  const body = { items: {}, dft: [], photos: [], res: '' as const, date: '2026-05-11', by: 'Ingrid Löwenstein' };
  reports(server.state, HALL).set('p:p421|8|shape', { ...body, note: 'Kante oben' });
  const screens = { awform: screenOf('p:p421', 8, ['shape']) };
  const app = await openApp('ingrid', `/awform?pid=${HALL}`, screens);
  await userEvent.clear(await screen.findByLabelText('Notiz'));
  server.fail('/api/awform.php?a=report_save', 'lostRequest');
  await pressAll('Speichern');
  app.unmount();
  await openApp('ingrid', '/', screens);
  await pressAll('Ansehen', 'Seite öffnen', 'Speichern');
  expect(reports(server.state, HALL).get('p:p421|8|shape')?.note).toBe('');
});

test('what another inspector has found meanwhile is seen before it is replaced', async () => {
  await openApp('ingrid', `/awform?pid=${HALL}`, { awform: screenOf('p:p421', 8, ['shape']) });
  await press('Alles in Ordnung');
  const body = { items: { 0: 'ret' as const }, dft: [], photos: [], res: 'ret' as const, date: '2026-05-11' };
  reports(server.state, HALL).set('p:p421|8|shape', { ...body, by: 'Osman Kaya' });
  await press('Speichern');
  await screen.findByText(/^Inzwischen.*: Osman\sKaya\s·\sBeanstandet$/);
  expect(sent()).toEqual([]);
  await press('Speichern');
  await screen.findByText(/^Bericht gespeichert: In Ordnung/);
});

const AT = 'p:p421|8|shape';
const found = () => reports(server.state, HALL).get(AT);
const write = (report: object) => {
  const body = { items: {}, dft: [], photos: [], res: '' as const, date: '2026-05-11', by: 'Osman Kaya' };
  reports(server.state, HALL).set(AT, { ...body, ...found(), ...report });
};

twoPeople('a check', {
  open: async () => {
    await openApp('ingrid', `/awform?pid=${HALL}`, { awform: screenOf('p:p421', 8, ['shape']) });
    await screen.findByRole('button', { name: 'Alles in Ordnung' });
  },
  change: () => press('Alles in Ordnung'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/awform.php?a=report_save', how),
  rival: () => write({ items: { 0: 'ret' }, res: 'ret' }),
  other: () => write({ note: 'Kante oben' }),
  remove() {
    const { positions } = server.state.steel(HALL);
    positions.splice(
      positions.findIndex(({ id }) => id === 'p421'),
      1,
    );
  },
  hasMine: () => found()?.items[0] === 'ok',
  hasRival: () => found()?.items[0] === 'ret',
  hasOther: () => found()?.note === 'Kante oben',
});

test('whoever may not change a report can read it, and why', async () => {
  await openApp('markus', `/awform?pid=${HALL}`, { awform: screenOf('p:p421', 1, ['shape']) });
  await screen.findByText('Diese Prüfung trägt nur die Qualitätsprüfung ein.');
  screen.getByText(/^Geprüft von: Ingrid/);
  expect(screen.queryByRole('button', { name: /Speichern|In Ordnung|Galerie/ })).toBeNull();
});

test('a printed report says how many of its photos it lacks', async () => {
  await openApp('ingrid', `/awform?pid=${HALL}&part=p:p421`, { awform: Board, docview: () => null });
  server.fail('/api/awform.php?a=photo&', 'lostRequest');
  await press(/^Naht\s· ZfP ausstehend/);
  await waitFor(() => expect(docNow()?.html).toContain('1 Foto fehlt im Dokument.'));
});
