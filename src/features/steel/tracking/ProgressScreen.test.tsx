import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { store } from '@/core/deviceStore';
import { setLang } from '@/core/texts';
import { loadXlsx } from '@/platform/xlsx';
import { Gate } from '@/shell/entry/Gate';
import { DialogHost } from '@/ui/DialogHost';
import { standinInTest } from '../../../../standin/inTests';
import { record } from '../../../../standin/steel/marks';
import type { ProgressBody } from '../records';
import ProgressScreen from './ProgressScreen';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  disk.clear();
});

const OTHERS = ['index', 'web', 'inspections', 'inspect', 'checklists', 'restpunkte', 'hse', 'audit'];

const Layout = () => (
  <>
    <Gate />
    <DialogHost />
  </>
);

async function open(username = 'markus') {
  await store.set('tavik_theme', 'light');
  setLang('de');
  await server.signIn(username);
  const others = Object.fromEntries(OTHERS.map(name => [name, () => null]));
  const _layout = { default: Layout, unstable_settings: { initialRouteName: 'index' } };
  const router = renderRouter({ ...others, progress: ProgressScreen, _layout }, { initialUrl: '/progress?pid=7' });
  await screen.findByText('Gesamtfortschritt'.toUpperCase());
  return router;
}

const press = async (name: string | RegExp) => userEvent.press(await screen.findByRole('button', { name }));

/** Someone fills in the form that was shared last: values by part and step. */
async function fillIn(values: [tok: string, step: string, value: string | number][]) {
  const { read, utils, write } = await loadXlsx();
  const [uri = '', bytes] = [...disk][0] ?? [];
  const book = read(bytes);
  const map = utils.sheet_to_json<unknown[]>(book.Sheets._meta ?? {}, { header: 1 });
  for (const [tok, step, value] of values) {
    const [name = '', column] = map.find(row => row[2] === step) ?? [];
    const sheet = book.Sheets[String(name)] ?? {};
    const row = utils.sheet_to_json<unknown[]>(sheet, { header: 1 }).findIndex(cells => cells[0] === tok);
    utils.sheet_add_aoa(sheet, [[value]], { origin: { r: row, c: Number(column) } });
  }
  disk.set(uri, new Uint8Array(write(book, { type: 'array' })));
  picker.files = [{ uri, name: 'takip.xlsx' }];
}

test('x', async () => {
  await open();
  await press('Fortschrittsformular herunterladen');
  await screen.findByText(/Zeilen · .* exportiert/);
  await press('OK');
  await fillIn([['group:g1', 'kab', 20]]);
  await press('Ausgefülltes Excel hochladen');
  await screen.findByText('Vorschau des Rückimports');
  screen.debug();
});
