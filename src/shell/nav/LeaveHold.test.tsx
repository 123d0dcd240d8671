import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { View } from 'react-native';
import { setLang } from '@/core/session/session';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { standinInTest } from '../../../standin/inTests';
import { openApp } from '../frame/testing/openApp';
import { replace } from '../links/go';

beforeEach(() => {
  standinInTest();
});

/** Two forms on one screen. */
function Risk() {
  const risk = useDraft('risk 1', { title: 'Kran' });
  const note = useDraft('note 1', { text: '' });
  return (
    <View>
      <TextField label="Risiko" value={risk.values.title} onChangeText={title => risk.edit({ title })} />
      <TextField label="Notiz" value={note.values.text} onChangeText={text => note.edit({ text })} />
      <Button title="Speichern" onPress={() => risk.save(async () => ({})).then(router.back)} />
    </View>
  );
}

const press = (name: string) => userEvent.press(screen.getAllByRole('button', { name }).at(-1) as never);
const QUESTION = 'Änderungen noch nicht gespeichert.';

async function openForm() {
  const app = await openApp('markus', '/ncr?pid=7', { ncr: Risk });
  await userEvent.type(await screen.findByLabelText('Risiko'), ' fällt aus');
  return app;
}

test.each<[string, () => Promise<unknown>, string]>([
  ['back', () => act(async () => router.back()), '/'],
  ['a tab of the bar below', () => userEvent.press(screen.getByRole('tab', { name: 'Start' })), '/'],
  ['a tab of its menu row', () => act(async () => replace({ pathname: '/tasks' })), '/tasks'],
  [
    'a tab, with another screen in front',
    async () => {
      await act(async () => router.push('/chats'));
      expect(screen.queryByText(QUESTION)).toBeNull();
      await userEvent.press(screen.getByRole('tab', { name: 'Start' }));
    },
    '/',
  ],
])('unsaved work holds back %s', async (_way, go, target) => {
  const app = await openForm();
  await userEvent.type(screen.getByLabelText('Notiz'), 'x');
  await go();
  await screen.findByText(QUESTION);
  expect(app.getPathname()).toBe('/ncr');
  await press('Abbrechen');
  expect(screen.queryByText(QUESTION)).toBeNull();
  expect(screen.getByLabelText('Risiko')).toHaveDisplayValue('Kran fällt aus');

  await go();
  await screen.findByText(QUESTION);
  await press('Ja');
  await waitFor(() => expect(app.getPathname()).toBe(target));
  expect(screen.queryByText(QUESTION)).toBeNull();

  await act(async () => router.push('/ncr'));
  expect(screen.getByLabelText('Risiko')).toHaveDisplayValue('Kran');
});

test('who saves and leaves at once is asked nothing', async () => {
  const app = await openForm();
  await press('Speichern');
  await waitFor(() => expect(app.getPathname()).toBe('/'));
});

test('a change of language keeps what was typed', async () => {
  await openForm();
  await act(() => setLang('en'));
  expect(await screen.findByLabelText('Risiko')).toHaveDisplayValue('Kran fällt aus');
});
