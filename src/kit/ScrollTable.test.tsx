import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { Screen } from '@/ui/Screen';
import { ScrollTable } from './ScrollTable';
import type { DataColumn } from './tableLines';

jest.useFakeTimers();

type Part = { id: number; mark: string; kg?: number | null; note?: string };

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/** The half of a row that the text stands in. */
function halfWith(text: string): ReactTestInstance {
  let view: ReactTestInstance | null = screen.getByText(text);
  while (view && !(typeof view.type === 'string' && view.props.onLayout)) view = view.parent;
  if (!view) throw new Error(`${text} stands in no line`);
  return view;
}

const measure = (text: string, height: number) =>
  fireEvent(halfWith(text), 'layout', { nativeEvent: { layout: { height } } });

test('a long table grows in steps, and draws a cell again only when its record changes', () => {
  const drawn = jest.fn((part: Part) => part.mark);
  const columns: DataColumn<Part>[] = [
    { key: 'mark', title: 'Poz', render: drawn },
    { key: 'note', title: 'Ağırlık', num: true },
  ];
  const parts: Part[] = Array.from({ length: 500 }, (_, id) => ({ id, mark: `B-${id}`, note: `${id} kg` }));
  const draws = () => {
    const count = drawn.mock.calls.length;
    drawn.mockClear();
    return count;
  };

  const table = (rows: Part[]) => <ScrollTable columns={columns} rows={rows} onRowPress={() => {}} />;
  const { rerender } = render(table(parts));
  expect(draws()).toBe(30);
  pass(16);
  expect(draws()).toBe(60);
  for (let step = 0; step < 10; step++) pass(16);
  expect(draws()).toBe(410);

  // One row turns out uneven, and the screen around the table is drawn anew.
  measure('B-3', 40);
  measure('3 kg', 60);
  pass(100);
  rerender(table(parts));
  expect(draws()).toBe(0);

  rerender(table(parts.map(part => (part.id === 7 ? { ...part, mark: 'B-7a' } : part))));
  expect(draws()).toBe(1);
  expect(screen.getByText('B-7a')).toBeTruthy();
});

test('a screen reader hears a row’s name with its figures, and each figure after its column', () => {
  const columns: DataColumn<Part>[] = [
    { key: 'mark', title: 'Poz' },
    { key: 'kg', title: 'kg', num: true },
    { key: 'note', title: 'Not' },
  ];
  render(<ScrollTable columns={columns} rows={[{ id: 1, mark: 'B-1', kg: 12 }]} onRowPress={() => {}} />);
  screen.getByRole('button', { name: 'B-1' });
  screen.getByRole('button', { name: 'B-1, kg: 12' });
});

test('a very long table keeps drawn only what is near the window, wherever it is scrolled to', () => {
  let top = 0;
  const measureInWindow = (done: (...frame: number[]) => void) => done(0, top, 400, 240_000);
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(measureInWindow);
  const parts = Array.from({ length: 6000 }, (_, id) => ({ id, mark: `B-${id}` }));
  render(
    <Screen>
      <ScrollTable columns={[{ key: 'mark', title: 'Poz' }]} rows={parts} sticky={false} />
    </Screen>,
  );
  for (let step = 0; step < 100; step++) pass(16);

  const drawnAt = (scrolled: number) => {
    top = -scrolled;
    // The table has a scroll view of its own, for the way sideways.
    fireEvent.scroll(screen.UNSAFE_getAllByType(ScrollView)[0] as ReactTestInstance, {
      nativeEvent: { contentOffset: { y: scrolled } },
    });
    pass(100);
    return ['B-0', 'B-3000', 'B-5999'].filter(mark => screen.queryByText(mark));
  };
  // A stretch of 30 rows is taken to be 1200 high until it is measured.
  expect([0, 120_000, 239_000, 0].map(drawnAt)).toEqual([['B-0'], ['B-3000'], ['B-5999'], ['B-0']]);
  expect(screen.getAllByText(/^B-/).length).toBeLessThan(200);
});

test('both halves of a row get the height of the taller one', () => {
  const columns = [
    { key: 'mark', title: 'Poz' },
    { key: 'note', title: 'Not' },
  ];
  render(<ScrollTable columns={columns} rows={[{ id: 0, mark: 'B-0', note: 'Uzun bir not' }]} />);
  const heights = () => ['B-0', 'Uzun bir not'].map(text => StyleSheet.flatten(halfWith(text).props.style).minHeight);

  measure('B-0', 40);
  measure('Uzun bir not', 78);
  pass(20);
  expect(heights()).toEqual([78, 78]);
  measure('B-0', 78);
  measure('Uzun bir not', 78.4);
  pass(20);
  expect(heights()).toEqual([78, 78]);
});

test.each([
  ['a phone', (height: number) => ({ layout: { height } })],
  [
    'a browser, which rounds',
    (height: number) => ({
      layout: { height: Math.round(height) },
      target: { getBoundingClientRect: () => ({ height }) },
    }),
  ],
])('halves that differ by a hair are leveled too, for over many rows it would add up: on %s', (_, report) => {
  const columns = [
    { key: 'mark', title: 'Poz' },
    { key: 'note', title: 'Not' },
  ];
  render(<ScrollTable columns={columns} rows={[{ id: 0, mark: 'B-0', note: 'Not 1' }]} />);
  fireEvent(halfWith('B-0'), 'layout', { nativeEvent: report(40) });
  fireEvent(halfWith('Not 1'), 'layout', { nativeEvent: report(40.4) });
  pass(20);
  expect(StyleSheet.flatten(halfWith('B-0').props.style).minHeight).toBe(40.4);
});

test('cells show figures of 0 and nothing for none; either half of a row opens it', () => {
  const open = jest.fn();
  const rows = [
    { id: 0, mark: 'B-0', kg: 0 },
    { id: 1, mark: 'B-1', kg: null },
  ];
  const columns: DataColumn<Part>[] = [
    { key: 'mark', title: 'Poz' },
    { key: 'kg', title: 'Ağırlık' },
    { key: 'note', title: 'Not', render: () => null },
  ];
  const { rerender } = render(<ScrollTable columns={columns} rows={rows} onRowPress={open} />);
  expect(screen.queryByText('null')).toBeNull();
  fireEvent.press(screen.getByText('0'));
  fireEvent.press(screen.getByText('B-1'));
  expect(open.mock.calls).toEqual([[rows[0]], [rows[1]]]);

  rerender(<ScrollTable columns={columns} rows={[]} empty="Parça yok" />);
  expect(screen.getByText('Parça yok')).toBeTruthy();
  expect(screen.queryByText('Poz')).toBeNull();
});
