import { dayDate, fmtD, fmtDM, fmtDT, weekText } from './dates';
import { hoursText, sizeText, speedText, tonnesText, unitLabel, withUnit } from './quantities';
import { setLang } from './texts';
import { money, numberText, percentText, shortNumber } from './written';

test.each<[what: string, write: () => string, tr: string, de: string, en: string]>([
  ['a date', () => fmtD('2027-01-06'), '06.01.2027', '06.01.2027', '06/01/2027'],
  ['a day without its year', () => fmtDM('2027-01-06'), '06.01.', '06.01.', '06/01'],
  [
    'a day with its time',
    () => fmtDT('2027-01-06 14:30:00'),
    '06.01.2027 14:30',
    '06.01.2027 14:30',
    '06/01/2027 14:30',
  ],
  ['a day of the week', () => dayDate('2027-01-06'), 'Çar 06.01.2027', 'Mi 06.01.2027', 'Wed 06/01/2027'],
  ['a week', () => weekText(1), '1. hafta', 'KW 1', 'W1'],
  ['a share', () => percentText('81.04', 1), '%81', '81 %', '81%'],
  ['a fall', () => percentText(-2.46, 1), '−%2,5', '−2,5 %', '−2.5%'],
  ['a figure in a column', () => numberText('1234.5', 2), '1.234,50', '1.234,50', '1,234.50'],
  ['a figure in a text', () => shortNumber(1234.5), '1.234,5', '1.234,5', '1,234.5'],
  ['a price', () => money(1250.4), '1.250,40 €', '1.250,40 €', '1,250.40 €'],
  ['a price without cents', () => money('34'), '34,00 €', '34,00 €', '34.00 €'],
  ['a budget', () => money(501_361.4, 'whole', 'TRY'), '501.361 ₺', '501.361 ₺', '501,361 ₺'],
  ['what a kilogram costs', () => money(0.035, 'price'), '0,035 €', '0,035 €', '0.035 €'],
])('%s is written in one way in each language', (_what, write, ...expected) => {
  const read = (['tr', 'de', 'en'] as const).map(code => {
    setLang(code);
    return write();
  });
  expect(read).toEqual(expected);
});

test('halves go up, a rounded 0 has no sign, and what is unknown is no 0', () => {
  setLang('de');
  expect([-1250.5, 1250.5, -0.4, 1.005].map(value => money(value, 'whole'))).toEqual([
    '−1.250 €',
    '1.251 €',
    '0 €',
    '1 €',
  ]);
  expect([numberText(14.5 * 154.67, 2), numberText(-0.04, 1)]).toEqual(['2.242,72', '0,0']);
  for (const unknown of [null, undefined, '', 'viele', Number.NaN]) {
    expect([numberText, shortNumber, percentText, money, hoursText].map(write => write(unknown))).toEqual(
      Array(5).fill('—'),
    );
  }
});

test('quantities keep the decimals that their unit needs', () => {
  setLang('de');
  const quantities = [withUnit(250.5, 'kg'), withUnit(99.5, 'kg'), withUnit(250.5, 'm2'), withUnit(12, 'adet')];
  expect(quantities).toEqual(['251 kg', '99,5 kg', '250,5 m²', '12 Stk.']);
  expect([speedText(9.5, 'kg'), speedText(31.4, 'kg'), speedText(31.4, '')]).toEqual(['9,5', '31', '31,40']);
  expect([hoursText(37.25), hoursText(37), hoursText(1234.5), tonnesText('12500')]).toEqual([
    '37,3',
    '37',
    '1.235',
    '12,5',
  ]);
  expect([unitLabel('m2'), unitLabel(null)]).toEqual(['m²', '']);
  expect([15_728_640, 1_048_576, '1536', 1023, null].map(sizeText)).toEqual([
    '15,0 MB',
    '1,0 MB',
    '2 KB',
    '1.023 B',
    '0 B',
  ]);
});
