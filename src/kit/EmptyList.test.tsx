import { render, screen, userEvent } from '@testing-library/react-native';
import { setLang } from '@/core/texts';
import { EmptyList } from './EmptyList';

const texts = { none: 'Noch nichts.', noMatch: 'Nichts zu diesem Filter.', done: 'Alles erledigt.' };

test.each([
  ['nobody has entered anything, whatever the filter', { ...texts, hasAny: false, isFiltered: true }, texts.none],
  ['the filter hides all', { ...texts, hasAny: true, isFiltered: true }, texts.noMatch],
  ['all is done', { ...texts, hasAny: true, isFiltered: false }, texts.done],
  ['the filter hides all where nothing gets done', { ...texts, done: null, hasAny: true }, texts.noMatch],
  ['all is done where nothing is filtered', { ...texts, noMatch: null, hasAny: true }, texts.done],
])('%s', (_why, props, text) => {
  render(<EmptyList {...props} />);
  expect(screen.getByText(/./)).toHaveTextContent(text);
});

test('only a filter that hides something can be taken back', async () => {
  setLang('de');
  const onClear = jest.fn();
  const { rerender } = render(<EmptyList {...texts} hasAny isFiltered onClear={onClear} />);
  await userEvent.press(screen.getByRole('button', { name: 'Filter zurücksetzen' }));
  expect(onClear).toHaveBeenCalledTimes(1);
  rerender(<EmptyList {...texts} hasAny isFiltered={false} onClear={onClear} />);
  expect(screen.queryByRole('button')).toBeNull();
});
