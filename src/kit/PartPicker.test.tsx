import { fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { PartPicker } from './PartPicker';

const marks = ['P10', 'P1', 'ST-7', ...Array.from({ length: 20 }, (_, i) => `B-${i + 1}`)];
const parts = marks.map((no, id) => ({ id, no, profile: id ? 'IPE 300' : 'Aşık C200' }));
type Part = (typeof parts)[0];

let chosen: number[];
const part = { idOf: ({ id }: Part) => id, nameOf: ({ no }: Part) => no, subOf: ({ profile }: Part) => profile };
function Form(props: Partial<ComponentProps<typeof PartPicker<Part, number>>>) {
  const [value, setValue] = useState<ReadonlySet<number>>(new Set([2]));
  chosen = [...value];
  return <PartPicker parts={parts} part={part} {...props} value={value} onChange={setValue} />;
}

const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search…'), text);
const press = (name: RegExp, role = 'button') => userEvent.press(screen.getByRole(role, { name }));
const shown = () => screen.queryAllByRole('checkbox').length;

test.each<[typed: string, found: string[]]>([
  ['p1', ['P1', 'P10']],
  ['ASIK', ['P10']],
  ['c 200', ['P10']],
  ['ipe300 st', ['ST-7']],
  ['xyz', []],
])('searching for "%s" finds %j', (typed, found) => {
  render(<Form />);
  search(typed);
  const names = screen
    .queryAllByRole('checkbox')
    .map(row => marks.find(no => row.findAllByProps({ children: no }).length));
  expect(names).toEqual(found);
  expect(!!screen.queryByText('Nothing found.')).toBe(!found.length);
});

test('all that are found are chosen, drawn or not; what a search hides stays until it is cleared', async () => {
  render(<Form most={8} />);
  search('b-');
  expect(shown()).toBe(8);
  await press(/^Select all \(20\)/);
  expect(chosen).toHaveLength(21);
  screen.getByText('21 / 23 parts selected');
  await press(/^Show more \(12\)/);
  await waitFor(() => expect(shown()).toBe(16));
  search('');
  expect(shown()).toBe(8);
  await press(/^ST-7/, 'checkbox');
  expect(chosen).not.toContain(2);
  await press(/^Clear selection/);
  expect(chosen).toEqual([]);
});

test('where the page says so, clearing leaves what the search hides', async () => {
  render(<Form keepsHidden part={{ ...part, textOf: () => '' }} />);
  search('ipe');
  expect(shown()).toBe(0);
  search('b-1');
  await press(/^B-1(?!\d)/, 'checkbox');
  await press(/^Clear selection/);
  expect(chosen).toEqual([2]);
});
