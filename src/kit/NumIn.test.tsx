import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { numCheck } from '@/core/numbers';
import { setLang } from '@/core/texts';
import { NumIn } from './NumIn';

setLang('de');

/** Types into a box that shows 2.5; gives the values that the form got, and what the box shows when it is left. */
function enter(...texts: string[]) {
  const got: (number | '')[] = [];
  function Form() {
    const [value, setValue] = useState<number | ''>(2.5);
    const change = (next: number | '') => {
      got.push(next);
      setValue(next);
    };
    return <NumIn a11y="Stunden" value={value} onChange={change} />;
  }
  render(<Form />);
  const box = screen.getByLabelText('Stunden');
  for (const text of texts) fireEvent.changeText(box, text);
  fireEvent(box, 'blur');
  return [got, box.props.value] as const;
}

test.each([
  ['nothing typed', [], [], '2,5'],
  ['a comma', ['3,75'], [3.75], '3,75'],
  ['blanks around it', [' 7 '], [7], '7'],
  ['emptied', [''], [''], ''],
  ['no number, which stays for all to see', ['7', '7,', '7,,'], [7, Number.NaN], '7,,'],
  ['no number, then mended', ['1,2,3', '1,23'], [Number.NaN, 1.23], '1,23'],
])('%s', (_case, texts, got, shown) => {
  expect(enter(...texts)).toEqual([got, shown]);
});

test('a form refuses a box that holds no number', () => {
  const [values] = enter('7,5,');
  expect(() => numCheck([['Stunden', values.at(-1)]])).toThrow(': Stunden');
});

test('what a form makes of an entry shows once the box is left', () => {
  const onChange = jest.fn();
  const quarters = (value: number | '') => Math.round(Number(value) * 4) / 4;
  const box = () => screen.getByLabelText('Stunden');
  const form = (value: number) => <NumIn a11y="Stunden" value={value} limit={quarters} onChange={onChange} />;
  render(form(8));
  fireEvent.changeText(box(), '7,2');
  screen.rerender(form(7.25));
  expect(box().props.value).toBe('7,2');
  fireEvent.changeText(box(), '7,2,');
  expect(onChange.mock.calls).toEqual([[7.25]]);
  fireEvent.changeText(box(), '7,2');
  fireEvent(box(), 'blur');
  expect(box().props.value).toBe('7,25');
});

test('a number typed again is not lost to a list that shows it late', () => {
  const onChange = jest.fn();
  render(<NumIn a11y="Stunden" value={8} onChange={onChange} />);
  for (const text of ['', '8']) fireEvent.changeText(screen.getByLabelText('Stunden'), text);
  expect(onChange.mock.calls).toEqual([[''], [8]]);
});

test('a form that is emptied after saving empties the box too, though it still has the focus', () => {
  const onChange = jest.fn();
  const box = () => screen.getByLabelText('Stunden');
  render(<NumIn a11y="Stunden" value="" onChange={onChange} />);
  fireEvent.changeText(box(), '8,');
  screen.rerender(<NumIn a11y="Stunden" value={8} onChange={onChange} />);
  expect(box().props.value).toBe('8,');
  screen.rerender(<NumIn a11y="Stunden" value="" onChange={onChange} />);
  expect(box().props.value).toBe('');
});
