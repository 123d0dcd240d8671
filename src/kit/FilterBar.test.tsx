import { render, screen, userEvent } from '@testing-library/react-native';
import { FilterBar } from './FilterBar';

const trades = {
  label: 'Beruf',
  options: [
    ['', 'Alle Berufe'],
    ['weld', 'Schweißer'],
  ],
  onChange: jest.fn(),
} as const;

test('filters beside a search are folded away, and those that are set are counted', async () => {
  const bar = (trade: string, flags: string[], others = 0) => (
    <FilterBar
      search=""
      onSearch={jest.fn()}
      selects={[
        { ...trades, value: trade },
        { ...trades, label: 'Stand', value: 'weld', usual: 'weld' },
      ]}
      chips={[['bad', 'Abgelaufen']]}
      chipValue={flags}
      onChip={jest.fn()}
      others={others}
    />
  );
  render(bar('', []));
  expect(screen.queryByText('Abgelaufen')).toBeNull();
  await userEvent.press(screen.getByRole('button', { name: 'Filters' }));
  screen.getByText('Abgelaufen');
  screen.getByRole('button', { name: 'Beruf: Alle Berufe' });
  screen.rerender(bar('weld', ['bad'], 1));
  screen.getByRole('button', { name: 'Filters (3)' });
});

test('without a search they all show', () => {
  render(<FilterBar selects={[{ ...trades, value: '' }]} />);
  screen.getByRole('button', { name: 'Beruf: Alle Berufe' });
  expect(screen.queryByRole('button', { name: 'Filters' })).toBeNull();
});
