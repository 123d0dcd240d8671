import { setLang } from '@/core/texts';
import type { ClaimsData } from '../model/records';
import { cheapLines } from './orderForm';

test.each([
  [2.5, '400 kg', '900', 'IPE 2,25 €/kg'],
  [1.61, '400 kg', '611,80', ''],
  [1.61, '4 Stk', '1', ''],
])('at %p € per kg, %s for %s € warn with "%s"', (contract_kg, q, a, warning) => {
  setLang('de');
  expect(cheapLines({ contract_kg } as ClaimsData, [{ k: 'IPE', q, a }], 'de')).toBe(warning);
});
