import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { PeopleField } from './PeopleField';
import type { PeoplePickerProps } from './PeoplePicker';

const people = [
  { id: 1, name: 'Işık Çağlayan', role: 'Schweißerin', sub: 'Nordstahl' },
  { id: 2, name: 'Zeki Demir', role: 'Schweißerin' },
  { id: 3, name: 'Ada Kurt', role: 'Schweißerin' },
  { id: 4, name: 'Jonas Lang', role: 'Bauleiter' },
  { id: 5, name: 'Ohne Rolle', role: null },
];

let value: number[];
function Form(props: Partial<PeoplePickerProps> & { start: number[] }) {
  const [ids, setIds] = useState(props.start);
  value = ids;
  return <PeopleField label="Ekip" people={people} onChange={setIds} {...props} value={ids} />;
}

const open = () => userEvent.press(screen.getByRole('button', { name: /^Ekip/ }));
const tick = (name: RegExp) => userEvent.press(screen.getByRole('checkbox', { name }));
const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search…'), text);
const shown = () =>
  screen.getAllByRole('checkbox').map(({ props }) => props['aria-checked'] ?? props.accessibilityState.checked);
const headings = () => screen.queryAllByRole('header').map(({ props }) => props.children);

test('people stand by role and name; those chosen before come first, also who has left', async () => {
  render(<Form start={[4, 9]} lock={[4]} nameOf={id => (id === 9 ? 'Markus Weber' : undefined)} />);
  await open();
  expect(headings()).toEqual(['Chosen before', 'Others', 'Schweißerin']);
  expect(shown()).toEqual([true, true, false, false, false, false]);
  await tick(/^Jonas/);
  await tick(/^Markus/);
  expect(value).toEqual([4]);
  // Unticked by mistake, he is still there.
  await tick(/^Markus/);
  await tick(/^Ada/);
  expect(value).toEqual([4, 9, 3]);
  await userEvent.press(screen.getByRole('button', { name: 'OK' }));
  screen.getByRole('button', { name: 'Ekip: Jonas Lang, Markus Weber, Ada Kurt' });
});

test.each([
  ['ISIK', ['Işık Çağlayan']],
  ['schweiß nord', ['Işık Çağlayan']],
  ['bauleiter', ['Jonas Lang']],
  ['xyz', []],
])('searching for %s finds %j', async (typed, names) => {
  render(<Form start={[4]} />);
  await open();
  search(typed);
  const found = people.filter(({ name }) => screen.queryByRole('checkbox', { name: new RegExp(`^${name}`) }));
  expect(found.map(({ name }) => name)).toEqual(names);
  expect(!!screen.queryByText(/Nothing found/)).toBe(!names.length);
});

test('of one person the next choice replaces the first, and closes the sheet', async () => {
  render(<Form start={[1]} one />);
  await open();
  await userEvent.press(screen.getByRole('radio', { name: /^Zeki/ }));
  expect(value).toEqual([2]);
  expect(screen.queryByRole('radio')).toBeNull();
});
