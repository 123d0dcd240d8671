import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { NumIn } from './NumIn';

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
  return [got, box.props.value];
}

test.each([
  ['nothing typed', [], [], '2,5'],
  ['a comma', ['3,75'], [3.75], '3,75'],
  ['blanks around it', [' 7 '], [7], '7'],
  ['emptied', [''], [''], ''],
  ['no number', ['1,2,3'], [], '2,5'],
  ['no number in the end', ['1', '1,', '1,,'], [1, 2.5], '2,5'],
])('%s', (_case, texts, got, shown) => {
  expect(enter(...texts)).toEqual([got, shown]);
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
