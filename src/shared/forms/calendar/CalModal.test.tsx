import { render, screen, userEvent } from '@testing-library/react-native';
import { liveStore } from '@/core/liveStore';
import { setLang } from '@/core/texts';
import { KbCtx, SheetCtx } from '@/ui/keyboard';
import { CalModal } from './CalModal';
import { DateField } from './DateField';

beforeEach(() => {
  setLang('tr');
  jest.useFakeTimers({ now: new Date('2030-05-15T14:07') });
});
afterEach(() => jest.useRealTimers());

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const queryButton = (name: string | RegExp) => screen.queryByRole('button', { name });
const press = (name: string | RegExp) => userEvent.press(button(name));
const field = { label: 'Teslim', value: '', onChange: jest.fn() };

test.each([
  [{}, 'Mayıs 2030'],
  [{ min: '2029-02-10', max: '2031-02-10' }, 'Mayıs 2030'],
  [{ min: '2030-06-03' }, 'Haziran 2030'],
  [{ max: '2030-04-08' }, 'Nisan 2030'],
  [{ past: true, start: '2029-12-24' }, 'Aralık 2029'],
])('an empty date field with %o opens in %s', async (options, month) => {
  render(<DateField {...field} {...options} />);
  expect(screen.getByText('gg.aa.yyyy')).toBeVisible();
  await press(/^Teslim/);
  expect(screen.getByText(month)).toBeVisible();
  expect(queryButton('Temizle')).toBeNull();
});

test('a day that has been may lie years back, but not ahead', async () => {
  render(<DateField {...field} value="2012-05-03" past />);
  await press('Teslim: Per 03.05.2012');
  expect(screen.getByLabelText('Per 03.05.2012')).toBeSelected();
  await press('Ay ve yıl seç: Mayıs 2012');
  await press('2030');
  await press('Mayıs');
  expect([button(/^Çar 15/), button(/^Per 16/)].map(day => !!day.props.accessibilityState?.disabled)).toEqual([
    false,
    true,
  ]);
});

test('a day is found by year and month, and picked', async () => {
  const onChange = jest.fn();
  render(<DateField {...field} value="2030-03-04 08:00" min="2029-05-10 08:00" max="2030-05-20" onChange={onChange} />);
  await press('Teslim: Pzt 04.03.2030');
  expect(screen.getByLabelText('Pzt 04.03.2030')).toBeSelected();

  await press('Ay ve yıl seç: Mart 2030');
  await press('2029');
  expect(screen.getByText('Mayıs 2029')).toBeVisible();
  expect(button('Nisan')).toBeDisabled();
  await press('Haziran');
  await press('Önceki ay');
  expect(button('Önceki ay')).toBeDisabled();
  expect(button('Çar 09.05.2029')).toBeDisabled();
  await press('Per 10.05.2029');
  expect(onChange).toHaveBeenCalledWith('2029-05-10');
  expect(queryButton('Kapat')).toBeNull();
});

test('today is one press away, unless it lies outside', async () => {
  const onPick = jest.fn();
  const calendar = { open: true, value: '2029-01-01', onPick, onClose: jest.fn() };
  render(<CalModal {...calendar} />);
  await press('Bugün');
  expect(onPick).toHaveBeenCalledWith('2030-05-15');
  screen.rerender(<CalModal {...calendar} max="2030-05-14" />);
  expect(queryButton('Bugün')).toBeNull();
});

test('marks are loaded for each month on show, and spoken', async () => {
  const onMonth = jest.fn();
  const marks = { '2030-05-13': 'miss', '2030-05-15': 'wait' };
  render(<CalModal open marks={marks} onMonth={onMonth} onPick={jest.fn()} onClose={jest.fn()} />);
  expect(button('Pzt 13.05.2030, girilmedi')).toBeVisible();
  expect(button('Çar 15.05.2030, bugün, onay bekliyor')).toBeVisible();
  await press('Sonraki ay');
  expect(onMonth.mock.calls).toEqual([['2030-05'], ['2030-06']]);
});

test('a field can be emptied in place', async () => {
  const onChange = jest.fn();
  render(<DateField {...field} value="2030-05-06" clear onChange={onChange} />);
  await press('Temizle');
  expect(onChange).toHaveBeenCalledWith('');
  expect(queryButton('Bugün')).toBeNull();
});

test('in a sheet one calendar at a time stands under its field, in sight, and the field closes it again', async () => {
  const reveal = jest.fn();
  render(
    <SheetCtx value={true}>
      <KbCtx value={{ reveal, kbOpen: false, scrolled: liveStore(0) }}>
        <DateField {...field} label="Sipariş" />
        <DateField {...field} />
      </KbCtx>
    </SheetCtx>,
  );
  await press(/^Sipariş/);
  await press(/^Teslim/);
  expect(screen.getAllByRole('button', { name: 'Bugün' })).toHaveLength(1);
  expect(reveal).toHaveBeenCalledTimes(2);
  await press(/^Teslim/);
  expect(queryButton('Bugün')).toBeNull();
});
