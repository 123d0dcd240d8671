import { fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from './Button';
import { Chips } from './Chips';
import type { Option } from './choices';
import { KpiGrid } from './KpiGrid';
import { MIcon } from './MIcon';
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
  const colors = ['7', '8', '9', 'h', '2 gecikti', '5 bitti'].map(text => [
    text,
    [screen.getByText(text).props.style].flat(9).reduce((color, style) => style?.color ?? color, ''),
  ]);
  expect(Object.fromEntries(colors)).toEqual({
    7: W.red,
    8: W.ink,
    9: W.red,
    h: W.mut,
    '2 gecikti': W.red,
    '5 bitti': W.ok,
  });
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

test('a name without a drawing: nothing in a button, a file in a menu', () => {
  const { rerender, toJSON } = render(<WIcon name={'fax' as never} />);
  expect(toJSON()).toBeNull();
  rerender(<Button title="Gönder" icon={'fax' as never} />);
  expect(screen.getByRole('button', { name: 'Gönder' })).toBeTruthy();
  rerender(<MIcon name="fax" />);
  const unknown = toJSON();
  rerender(<MIcon name="file" />);
  expect(toJSON()).toEqual(unknown);
});
