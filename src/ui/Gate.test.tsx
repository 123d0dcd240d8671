import { render, screen, userEvent } from '@testing-library/react-native';
import { setLang } from '@/core/texts';
import { Gate } from './Gate';
import { Txt } from './Txt';

setLang('tr');

const ready = { ready: true, err: '', retry: jest.fn() };
const q = { data: 'B-204' as string | null, err: '', reload: jest.fn(async () => {}) };

const show = (query: typeof q, dict = ready) =>
  render(
    <Gate q={query} dict={dict}>
      {mark => <Txt>{mark}</Txt>}
    </Gate>,
  );

test.each([
  ['data', q, ready, true, null],
  ['nothing yet', { ...q, data: null }, ready, false, null],
  ['data, but no texts yet', q, { ...ready, ready: false }, false, null],
  ['old data and a failure', { ...q, err: 'Bağlantı yok' }, ready, true, 'Bağlantı yok'],
  ['only a failure', { ...q, data: null, err: 'Bağlantı yok' }, ready, false, 'Bağlantı yok'],
  ['texts that failed', q, { ...ready, ready: false, err: 'Metinler yok' }, false, 'Metinler yok'],
])('with %s', (_case, query, dict, hasContent, err) => {
  show(query, dict);
  expect(!!screen.queryByText('B-204')).toBe(hasContent);
  expect(!!screen.queryByRole('button', { name: 'Tekrar dene' })).toBe(err !== null);
  if (err) expect(screen.getByText(err)).toBeVisible();
});

test('trying again loads what failed, and only that', async () => {
  show(q, { ...ready, ready: false, err: 'Metinler yok' });
  await userEvent.press(screen.getByRole('button', { name: 'Tekrar dene' }));
  expect(ready.retry).toHaveBeenCalledTimes(1);
  expect(q.reload).not.toHaveBeenCalled();
});
