import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { Pressable, StyleSheet } from 'react-native';
import { Btn } from '@/ui/Btn';
import { Button } from './Button';
import { Chips } from './Chips';
import type { Option } from './choices';
import { KpiGrid } from './KpiGrid';
import { MIcon } from './MIcon';
import { SegTabs } from './SegTabs';
import { Select } from './Select';
import { SelectMany } from './SelectMany';
import { TextField } from './TextField';
import { W } from './tables';
import { WIcon } from './WIcon';

test('the figures of a tile: what is bad shows red, whatever else it is', () => {
  render(
    <KpiGrid
      items={[
        {
          label: 'Kaynak',
          bad: true,
          main: [['7'], ['8'], ['9', 'h', true, true]],
          subs: [{ t: '2 gecikti', bad: true, good: true }, { t: '' }, { t: '5 bitti', good: true }],
        },
        null,
        { label: 'Montaj' },
      ]}
    />,
  );
  const colorOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).color;
  const texts = ['7', '8', '9', 'h', '2 gecikti', '5 bitti'];
  expect(texts.map(colorOf)).toEqual([W.red, W.ink, W.red, W.mut, W.red, W.ok]);
});

test('in a line of figures none that is bad waits beyond the edge', () => {
  const tile = (label: string, bad = false) => ({ label, main: [['1']] as const, bad });
  render(<KpiGrid line items={[tile('Toplam'), tile('Taslak'), false, tile('Geciken', true), tile('Biten')]} />);
  const labels = screen.getAllByText(/^[TGB]/).map(({ props }) => props.children);
  expect(labels).toEqual(['Toplam', 'Geciken', 'Taslak', 'Biten']);
});

test('chips show one value or a list of them as selected, and tell every press', () => {
  const items: Option[] = [
    ['open', 'Açık'],
    ['late', 'Geciken'],
    ['done', 'Biten'],
  ];
  const press = jest.fn();
  const selected = () => screen.queryAllByRole('button', { selected: true }).length;
  const { rerender } = render(<Chips items={items} value="late" onChange={press} />);
  expect(selected()).toBe(1);
  fireEvent.press(screen.getByRole('button', { name: 'Geciken' }));
  expect(press).toHaveBeenCalledWith('late');
  rerender(<Chips items={items} value={['open', 'done']} onChange={press} />);
  expect(selected()).toBe(2);
});

test('an icon without a drawing shows nothing, and in a menu a file', () => {
  expect(render(<WIcon name={'fax' as never} />).toJSON()).toBeNull();
  const drawn = (name: string) => render(<MIcon name={name} />).toJSON();
  expect(drawn('fax')).toEqual(drawn('file'));
  expect(drawn('fax')).not.toEqual(drawn('home'));
});

test.each([
  ['Btn', Btn],
  ['Button', Button],
])('a %s that cannot be pressed keeps the press from the row that it stands in', async (_name, AnyButton) => {
  const open = jest.fn();
  const load = jest.fn();
  const row = (state: { busy?: boolean; disabled?: boolean }) => (
    <Pressable onPress={open}>
      <AnyButton title="Yükle" onPress={load} {...state} />
    </Pressable>
  );
  const { rerender } = render(row({ busy: true }));
  const button = screen.getByRole('button', { name: 'Yükle' });
  await userEvent.press(button);
  rerender(row({ disabled: true }));
  expect(button).toBeDisabled();
  await userEvent.press(button);
  expect([open, load].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
});

const AREAS = [
  ['1', 'Atölye'],
  ['2', 'Saha'],
] as const;

test('a choice can be read by those who may not change it', () => {
  const choice = { label: 'Alan', options: AREAS, onChange: jest.fn(), placeholder: 'Seçin' };
  render(<Select {...choice} value="2" disabled />);
  expect(screen.getByText('Saha')).toBeVisible();
  expect(screen.queryByRole('button')).toBeNull();

  // Another type is another value.
  render(<Select<string | number> {...choice} value={2} disabled />);
  expect([screen.queryByText('Saha'), screen.queryByText('Seçin')]).toEqual([null, null]);
  render(<Select {...choice} value="2" />);
  expect(screen.getByRole('button', { name: 'Alan: Saha' })).toBeVisible();
});

test.each([
  ['Halle 3', false],
  [
    'Şişli Ofis Kulesi – çatı makasları ve cephe taşıyıcı çelik konstrüksiyonu, ikinci etap: otopark ve bağlantı köprüsü',
    true,
  ],
])('%s is whole for those who may only read it', (value, isTall) => {
  render(<TextField label="Projekt" editable={false} value={value} />);
  expect(Boolean(screen.getByLabelText('Projekt').props.multiline)).toBe(isTall);
});

test('several of many are ticked one after the other, and named in the field', async () => {
  const onChange = jest.fn();
  const field = (value: string[]) => (
    <SelectMany label="Alan" options={AREAS} value={value} onChange={onChange} placeholder="Hepsi" />
  );
  render(field([]));
  await userEvent.press(screen.getByRole('button', { name: 'Alan: Hepsi' }));
  await userEvent.press(screen.getByRole('checkbox', { name: 'Saha' }));
  expect(onChange).toHaveBeenLastCalledWith(['2']);
  screen.rerender(field(['2', '1']));
  expect(screen.getByRole('checkbox', { name: 'Saha' })).toBeChecked();
  await userEvent.press(screen.getByRole('checkbox', { name: 'Saha' }));
  expect(onChange).toHaveBeenLastCalledWith(['1']);
  await userEvent.press(screen.getByRole('button', { name: 'OK' }));
  expect(screen.queryByRole('checkbox')).toBeNull();
  screen.getByRole('button', { name: 'Alan: Atölye, Saha' });
});

test('a disabled segment does nothing', () => {
  const onChange = jest.fn();
  render(<SegTabs options={AREAS} value="1" onChange={onChange} disabled />);
  for (const button of screen.getAllByRole('button')) fireEvent.press(button);
  expect(onChange).not.toHaveBeenCalled();
  screen.rerender(<SegTabs options={AREAS} value="1" onChange={onChange} />);
  fireEvent.press(screen.getByText('Saha'));
  expect(onChange).toHaveBeenCalledWith('2');
});

test('a long choice can be searched, with any letters', async () => {
  const names = ['Işık', 'İnce', ...Array.from({ length: 40 }, (_, i) => `Kolon ${i}`)];
  const onChange = jest.fn();
  render(<Select label="Kişi" options={names.map((name): Option => [name, name])} onChange={onChange} />);
  await userEvent.press(screen.getByRole('button', { name: /^Kişi/ }));
  fireEvent.changeText(screen.getByPlaceholderText('Search…'), 'isik');
  expect(screen.getAllByRole('radio')).toHaveLength(1);
  await userEvent.press(screen.getByText('Işık'));
  expect(onChange).toHaveBeenCalledWith('Işık');
});
