import { render, screen } from '@testing-library/react-native';
import { setLang } from '@/core/texts';
import { TrText } from './TrText';

jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'tr-TR' }));

const drawn = () => screen.root.children.join('').replaceAll('\u00a0', '_');

test.each([
  ['69,0 %', '69,0_%'],
  ['531 kg/Std. je Kolonne', '531_kg/Std. je Kolonne'],
  ['12,5 m² (3 t)', '12,5_m² (3_t)'],
  ['KW 19 · 12 Bauteile', 'KW_19_· 12_Bauteile'],
  ['Fertigung 78 % · Schweißnähte aller Stützen', 'Fertigung_78_%_· Schweißnähte aller Stützen'],
  ['03.05.2030 – 21.04.2031', '03.05.2030_– 21.04.2031'],
  ['Logistikzentrum – Halle 3', 'Logistikzentrum_– Halle_3'],
  ['Halle 3 1.200,00 €', 'Halle 3 1.200,00_€'],
])('"%s" breaks only where it reads well', (text, expected) => {
  render(<TrText>{text}</TrText>);
  expect(drawn()).toBe(expected);
  expect(screen.getByText(text)).toBeVisible();
});

test.each([
  ['tr', '12_İŞ'],
  ['de', '12_IŞ'],
] as const)('capitals on a Turkish phone, with the app in %s', (code, expected) => {
  setLang(code);
  render(<TrText style={{ textTransform: 'uppercase' }}>{12} iş</TrText>);
  expect(drawn()).toBe(expected);
});

test('a unit written behind a value stays with it', () => {
  render(
    <TrText>
      <TrText>Toplam</TrText> {3} kg
    </TrText>,
  );
  expect(screen.getByText('Toplam 3 kg').children.at(-1)).toBe(' 3\u00a0kg');
});
