import { fireEvent, render, screen } from '@testing-library/react-native';
import { fmtN } from '@/core/figures';
import { type Lang, setLang } from '@/core/texts';
import { DateField } from './DateField';
import { Seg, Sel, unitLbl } from './widgets';

const OPTIONS = [
  ['1', 'Atölye'],
  ['2', 'Saha'],
] as const;

test('a choice can be read by those who may not change it', () => {
  const choice = { label: 'Alan', options: OPTIONS, onChange: jest.fn(), placeholder: 'Seçin' };
  render(<Sel {...choice} value="2" disabled />);
  expect(screen.getByText('Saha')).toBeVisible();
  expect(screen.queryByRole('button')).toBeNull();

  // Another type is another value.
  render(<Sel<string | number> {...choice} value={2} disabled />);
  expect([screen.queryByText('Saha'), screen.queryByText('Seçin')]).toEqual([null, null]);
  render(<Sel {...choice} value="2" />);
  expect(screen.getByRole('button', { name: 'Alan: Saha' })).toBeVisible();
});

test('a disabled segment does nothing', () => {
  const onChange = jest.fn();
  render(<Seg options={OPTIONS} value="1" onChange={onChange} disabled />);
  for (const button of screen.getAllByRole('button')) fireEvent.press(button);
  expect(onChange).not.toHaveBeenCalled();
  screen.rerender(<Seg options={OPTIONS} value="1" onChange={onChange} />);
  fireEvent.press(screen.getByText('Saha'));
  expect(onChange).toHaveBeenCalledWith('2');
});

test.each<[Lang, unknown, string]>([
  ['de', 1.5, '1,5'],
  ['de', '0.25', '0,25'],
  ['de', 1.004, '1'],
  ['de', 2000, '2.000'],
  ['de', 1500.5, '1.500,5'],
  ['en', 1500.5, '1,500.5'],
  ['de', 0, '0'],
  ['de', '', ''],
  ['de', null, ''],
  ['de', 'abc', ''],
])('in %s %j reads %j', (code, value, expected) => {
  setLang(code);
  expect(fmtN(value)).toBe(expected);
});

test('a speed has its unit', () => {
  expect([unitLbl('m2', () => ''), unitLbl('kg', key => (key === 'common.hours' ? 'Std' : ''))]).toEqual([
    'm²/h',
    'kg/Std',
  ]);
});

test('a date field opens at its earliest day, and is emptied in place', () => {
  setLang('tr');
  const onChange = jest.fn();
  const field = { label: 'Sevk', onChange, clear: true };
  render(<DateField {...field} value="2030-05-03 08:00" />);
  fireEvent.press(screen.getByRole('button', { name: 'Temizle' }));
  expect([onChange.mock.lastCall, screen.queryByText('Mayıs 2030')]).toEqual([[''], null]);
  screen.rerender(<DateField {...field} value="" min="2029-02-10" />);
  fireEvent.press(screen.getByText('gg.aa.yyyy'));
  expect(screen.getByText('Şubat 2029')).toBeVisible();
});
