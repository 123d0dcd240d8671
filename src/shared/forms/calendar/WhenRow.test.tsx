import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { setLang } from '@/core/texts';
import { press } from '@/shell/frame/testing/press';
import { WhenRow } from './WhenRow';

beforeEach(() => {
  setLang('de');
  jest.useFakeTimers({ now: new Date('2030-05-15T14:07') });
});
afterEach(() => jest.useRealTimers());

/** A form with the widget, and what it would save. */
function show(first: string, time?: boolean) {
  const saved = { value: first };
  function Form() {
    const [value, setValue] = useState(first);
    saved.value = value;
    return <WhenRow value={value} onChange={setValue} time={time} hint="Nachträglich" />;
  }
  render(<Form />);
  return saved;
}

test('a visit this morning, and the one of yesterday', async () => {
  const saved = show('');
  expect(screen.getByText('jetzt')).toBeVisible();
  expect(screen.queryByText('Nachträglich')).toBeNull();

  await press('Datum wählen');
  await press('Heute');
  expect(saved.value).toBe('2030-05-15 14:07');
  expect(screen.getByRole('button', { name: '15 Minuten vor' })).toBeDisabled();
  await press('15 Minuten zurück');
  await press('−1 Stunde');
  expect(saved.value).toBe('2030-05-15 12:45');

  const clock = screen.getByLabelText('Uhrzeit');
  const typed = ['930', '257', '2570', '18:00'].map(text => {
    fireEvent.changeText(clock, text);
    return saved.value.slice(11);
  });
  // No time leaves the one before, and nothing lies later than now.
  expect(typed).toEqual(['09:30', '02:57', '12:45', '14:07']);
  await press('15 Minuten zurück');
  expect(clock).toHaveDisplayValue('13:45');

  await press('Gestern');
  expect(saved.value).toBe('2030-05-14 13:45');
  expect(screen.getByText('Nachträglich')).toBeVisible();
  await press('Jetzt');
  expect(saved.value).toBe('');
});

test('without a time, today is the empty value', async () => {
  const saved = show('2030-05-01', false);
  await press('01.05.2030');
  await press(/^Mi 15\.05\.2030/);
  expect(saved.value).toBe('');
  await press('Gestern');
  expect(saved.value).toBe('2030-05-14');
});

test('a date without its time counts as noon', async () => {
  const saved = show('2030-05-01');
  await press('15 Minuten vor');
  expect(saved.value).toBe('2030-05-01 12:15');
});
