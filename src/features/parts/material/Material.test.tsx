import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { readWorkbook } from '@/shared/files/readWorkbook';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import type { PositionForm } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import Material from './Material';

const { sheet } = jest.requireMock<typeof import('@/platform/__mocks__/share')>('@/platform/share');
const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');

const TOWER = 12;
/** Eight positions made by hand. */
const CANOPY = 15;
const SAVE = '/api.php?action=steel_save_positions';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = async (pid = CANOPY, user = 'selin') => {
  await openApp(user, `/material?pid=${pid}`, { material: Material });
  await screen.findByText(/Norm-Std\. ·/);
};
const tick = (name: string) => userEvent.press(screen.getAllByRole('checkbox', { name })[0] as ReactTestInstance);
const positions = (pid = CANOPY) => server.state.steel(pid).positions;
const named = (pos_no: string) => positions().filter(position => position.pos_no === pos_no);
const saved = () =>
  server.received.flatMap(({ path, body }) => (path.startsWith(SAVE) ? [body as { positions: PositionForm[] }] : []));

test('a position is made and changed, and nothing typed is lost', async () => {
  await open();
  await press('+ Zeile');
  await retype('Pos.', 'N-1');
  await retype('kg/Stück', '1.234,5 kg');
  await press('Speichern');
  await screen.findByText('Gültige Zahl eingeben: kg/Stück');
  await retype('kg/Stück', '1.234,5');
  await retype('Anzahl', '2');
  screen.getByText('2.469,00');
  server.fail(SAVE, 'lostReply');
  await press('Speichern');
  await screen.findByText(/Keine Verbindung/);

  await press('Abbrechen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');
  // It was stored, and a colleague goes on with it.
  Object.assign(named('N-1')[0] ?? {}, { profile: 'HEA 100' });
  await press('Speichern');
  await waitFor(() => expect(screen.queryByLabelText('kg/Stück')).toBeNull());
  expect(named('N-1')).toMatchObject([{ profile: 'HEA 100', qty: 2, weight_unit_kg: 1234.5, weight_total_kg: 2469 }]);

  await userEvent.press(await screen.findByText('N-1'));
  await retype('Profil', 'HEB 300');
  await press('Speichern');
  await screen.findByText('HEB 300');
  expect(named('N-1')).toHaveLength(1);
  // After a lost answer, and before a change: never to show what was saved.
  expect(server.received.filter(({ path }) => path.includes('steel_get_all'))).toHaveLength(3);
});

test('positions are found, given a type and an assembly, copied and deleted', async () => {
  await open();
  expect(screen.getAllByText('Alle Listen')).toHaveLength(1);
  await userEvent.type(screen.getByPlaceholderText(/suchen/), 'upe');
  await waitFor(() => expect(screen.queryByText('IPE 200')).toBeNull());
  await tick('7');
  await press('Bearbeiten');
  await press('Baugruppe zuweisen');
  await screen.findByText('Baugruppenname fehlt');
  await press('OK');
  await userEvent.type(screen.getByPlaceholderText('Baugruppenname'), ' Dach ');
  await press('Baugruppe zuweisen');
  await screen.findByText(/eine Baugruppe zugewiesen/);
  await press('OK');
  expect(named('7').map(({ assembly }) => assembly)).toEqual(['Dach', undefined]);

  await tick('Alle');
  await press('Bearbeiten');
  server.fail(SAVE, 'lostReply');
  await press('Duplizieren');
  await screen.findByText(/Keine Verbindung/);
  await press('OK');
  // The list is loaded in between.
  await press('Schließen');
  await waitFor(() => expect(screen.getAllByRole('checkbox', { name: '7' })).toHaveLength(4));
  await press('Bearbeiten');
  await press('Duplizieren');
  await screen.findByText('Die 2 Zeilen sind schon dupliziert');
  await press('OK');
  expect(named('7')).toHaveLength(4);
  await tick('7');
  await press('Bearbeiten');
  await press('Duplizieren');
  await screen.findByText('Zeilen dupliziert: 1');
  await press('OK');

  await tick('7');
  await press('Bearbeiten');
  await press('Löschen');
  await press('Abbrechen');
  expect(named('7')).toHaveLength(5);
  server.fail('/api.php?action=steel_delete_positions', 'lostReply');
  await press('Löschen');
  await press('Löschen');
  await waitFor(() => expect(screen.queryByText('1 ausgewählt')).toBeNull());
  expect(named('7')).toHaveLength(4);
});

test('a pasted table is shown as it was understood, and saved once', async () => {
  await open();
  await press('Mehrere einfügen');
  await press('Weiter');
  await screen.findByText('Nichts eingefügt');
  const table = [
    ['Pos', 'Anzahl', 'Profil', 'Baugruppe', 'kg'],
    ['Z-1', '2', 'IPE 300', 'ST-1', '5,5'],
    ['Z-2', 'ca. 3', 'L 60', '', '4'],
    ['Summe', '', '', '', '9,5'],
  ]
    .map(row => row.join('\t'))
    .join('\n');
  await userEvent.paste(screen.getByPlaceholderText(/^Poz/), table);
  await press('Weiter');
  await screen.findByText('ca. 3');
  screen.getByText('Summenzeile');
  expect(screen.queryByText(/schon gespeichert/)).toBeNull();
  screen.getByText(/15,00 kg/);
  await userEvent.type(screen.getByPlaceholderText('für alle übernehmen'), 'Vordach');

  server.fail(SAVE, 'lostReply');
  await press('Übernehmen');
  await screen.findByText(/Keine Verbindung/);
  Object.assign(named('Z-1')[0] ?? {}, { qty: 99 });
  await press('Schließen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');
  await press('Übernehmen');
  await screen.findByText('2 Pos. hinzugefügt');
  await press('OK');
  await screen.findByText('Vordach');
  expect(positions().filter(({ assembly }) => assembly === 'Vordach')).toMatchObject([
    { pos_no: 'Z-1', qty: 99, weight_total_kg: 11 },
    { pos_no: 'Z-2', qty: 1, weight_total_kg: 4 },
  ]);
  expect(saved()).toHaveLength(1);
});

test('a new position that was stored unheard keeps what a colleague has put into it since, also after a restart', async () => {
  await open();
  await press('+ Zeile');
  await retype('Pos.', 'Q-1');
  server.fail(SAVE, 'lostReply');
  await press('Speichern');
  await screen.findByText(/Keine Verbindung/);
  const screens = () => ({ material: require('./Material').default });
  await reopenApp('selin', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    await retype('Profil', 'L 60');
    Object.assign(named('Q-1')[0] ?? {}, { material: 'S355' });
    await press('Speichern');
    await waitFor(() => expect(screen.queryByLabelText('Profil')).toBeNull());
  });
  expect(named('Q-1')).toMatchObject([{ profile: 'L 60', material: 'S355' }]);
});

test('while a new position waits in its closed sheet, the next one begins empty and is another', async () => {
  await open();
  for (const [name, how] of [
    ['Q-1', 'lostReply'],
    ['Q-2', undefined],
  ] as const) {
    await press('+ Zeile');
    expect((await screen.findAllByLabelText('Pos.')).at(-1)).toHaveDisplayValue('');
    await retype('Pos.', name);
    if (how) server.fail(SAVE, how);
    await press('Speichern');
    if (!how) break;
    await screen.findByText(/Keine Verbindung/);
    await press('Schließen');
    await press('Später senden');
  }
  await waitFor(() => expect([named('Q-1').length, named('Q-2').length]).toEqual([1, 1]));
});

test('a table pasted again after a lost answer and a restart makes no second rows', async () => {
  await open();
  await press('Mehrere einfügen');
  const table = ['Pos\tAnzahl\tProfil', 'R-1\t1\tL 60', 'R-2\t2\tL 60', 'R-3\t3\tL 60'];
  await userEvent.paste(screen.getByPlaceholderText(/^Poz/), table.join('\n'));
  await press('Weiter');
  await screen.findByText('R-3');
  expect(screen.queryByText(/übersprungen|nicht lesbar/)).toBeNull();
  await retype('Baugruppe', 'AB-7');
  server.fail(SAVE, 'lostRequest');
  await pressAll('Übernehmen', 'Schließen', 'Später senden', 'Ansehen', 'Seite öffnen', 'Weiter');
  server.fail(SAVE, 'lostReply');
  await press('Übernehmen');
  await screen.findByText(/Keine Verbindung/);
  const screens = () => ({ material: require('./Material').default });
  await reopenApp('selin', `/material?pid=${CANOPY}`, screens, async () => {
    await screen.findByText('R-3');
    await press('Mehrere einfügen');
    const field = screen.getByPlaceholderText(/^Poz/);
    expect(field).toHaveDisplayValue(table.join('\n'));
    await userEvent.clear(field);
    await userEvent.paste(field, table.toSpliced(2, 1).join('\n'));
    await press('Weiter');
    await screen.findByText(/^Zeilen zum Übernehmen: 0 · 2 Zeilen schon gespeichert/);
    await press('Übernehmen');
    await screen.findByText('2 Pos. hinzugefügt');
  });
  expect(['R-1', 'R-2', 'R-3'].map(no => named(no).map(({ qty, assembly }) => [qty, assembly]))).toEqual([
    [[1, 'AB-7']],
    [[2, 'AB-7']],
    [[3, 'AB-7']],
  ]);
});

test('a list shows its positions and is deleted with them', async () => {
  await open(TOWER);
  await userEvent.press((await screen.findAllByRole('button', { name: 'Positionen zeigen' }))[1] as ReactTestInstance);
  await waitFor(() => expect(screen.queryByText('MK-1')).toBeNull());
  await userEvent.press(screen.getAllByText('CT-1')[0] as ReactTestInstance);
  await userEvent.press(screen.getAllByText('101')[0] as ReactTestInstance);
  await screen.findByText('Diese Zeile stammt aus der Stückliste — nicht änderbar');
  await press('OK');
  const remove = async () =>
    userEvent.press((await screen.findAllByRole('button', { name: 'Löschen' }))[1] as ReactTestInstance);
  await remove();
  await screen.findByText('Liste „Cephe taşıyıcıları“ wird gelöscht.');
  await press('Abbrechen');
  expect(server.state.steel(TOWER).listen).toHaveLength(2);
  // While he is asked, somebody in the workshop finishes a step of a part.
  await remove();
  const { marks, positions, listen } = server.state.steel(TOWER);
  const worked = positions.find(({ stueckliste_id }) => stueckliste_id === listen[1]?.id);
  marks.pos[worked?.id ?? ''] = { kes: { pct: 100, done_at: null, hist: [] } };
  await press('Löschen');
  await screen.findByText(`Inzwischen hat jemand anderes gespeichert · ${worked?.pos_no}`);
  await press('OK');
  server.fail('/api.php?action=steel_delete_stueckliste', 'lostReply');
  await remove();
  await press('Löschen');
  await screen.findByText('MK-1');
  await screen.findByText('Gelöscht');
  expect(server.state.steel(TOWER).listen).toHaveLength(1);
});

test('the demand of each number, and a spreadsheet of all rows', async () => {
  await open(TOWER, 'petra');
  expect(screen.queryByRole('button', { name: /Zeile|einfügen|Löschen/ })).toBeNull();
  // Neither a revision's mark nor the name of a file that is called like its list.
  expect(screen.queryByText(/^Rev\.|\.pdf$/i)).toBeNull();
  await userEvent.press(screen.getByText('101'));
  expect(screen.queryByText(/^Diese Zeile stammt/)).toBeNull();
  await press('Nach Baugruppe');
  await userEvent.press(screen.getByRole('radio', { name: 'Gesamtbedarf nach Pos.-Nr.' }));
  await screen.findByText(/Verschiedene Pos\.-Nr\./);
  await press('Excel');
  await waitFor(() => expect(sheet.files).toHaveLength(1));
  const [{ name, rows }] = (await readWorkbook(disk.get(sheet.files[0]?.uri ?? '') as Uint8Array)) as [
    Awaited<ReturnType<typeof readWorkbook>>[0],
  ];
  expect([name, rows.length, rows[1]?.slice(0, 8)]).toEqual([
    'Pozlar',
    positions(TOWER).length + 1,
    ['MK-1', '101', 'Profilstahl', 'HEA 200', 'S355J0', 2, 9540, 10.88],
  ]);
  screen.getAllByText('gemischt');
  await userEvent.type(screen.getByPlaceholderText(/suchen/), '10x140');
  await waitFor(() => expect(screen.queryByText('gemischt')).toBeNull());
  screen.getByText('106');
});
