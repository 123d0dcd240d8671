import { render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { setLang } from '@/core/texts';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import { type AbsLabels, AbsSheet } from './AbsSheet';
import { T } from './sample';

const keys = ['kind', 'sick', 'leave', 'from', 'to', 'hint'].map(key => [key, `people.abs_${key}`]);
const labels: AbsLabels = { ...Object.fromEntries(keys), title: 'people.abs_add', who: 'people.name' };
test('an absence is entered for one of the crew, and its end never lies before its beginning', async () => {
  const server = standinInTest();
  setLang('de');
  await server.signIn('markus');
  const onSaved = jest.fn();
  const crew = [
    ['w1', 'Hasan Yıldırım', 101],
    ['w2', 'Tobias Grünwald', 102],
  ] as const;
  render(
    <AbsSheet visible onClose={jest.fn()} T={T} L={labels} who={crew} date="2030-05-06" pid={7} onSaved={onSaved} />,
  );

  await press('Name: Hasan Yıldırım');
  await userEvent.press(screen.getByRole('radio', { name: 'Tobias Grünwald' }));
  await press(/^Erster Tag/);
  await press('Do 09.05.2030');
  expect(screen.getByRole('button', { name: 'Letzter Tag: Do 09.05.2030' })).toBeVisible();
  await press('Speichern');

  const absence = { kind: 'sick', from: '2030-05-09', to: '2030-05-09', note: '' };
  await waitFor(() => expect(onSaved).toHaveBeenCalledWith({ ok: true }, { w: 'w2', ...absence }));
  expect(server.received.at(-1)).toMatchObject({
    path: '/api/people.php?a=absence_save&pid=7',
    body: { person_id: 102, ...absence },
  });
});
