import { findProfile, suggestProfiles } from './profiles';

test.each([
  ['HEB300', 'HEB 300', 117],
  ['heb 300', 'HEB 300', 117],
  ['HE 200 B', 'HEB 200', 61.3],
  ['IPB_200', 'HEB 200', 61.3],
  ['IPE-200', 'IPE 200', 22.4],
  ['ıpe 200', 'IPE 200', 22.4],
  ['İPE 200', 'IPE 200', 22.4],
  ['U 65', 'UPN 65', 7.1],
  ['L 50x5', 'L 50×50×5', 3.77],
  ['L 50x30', undefined, undefined],
  ['QRO 60*6,3', 'SHS 60×60×6,3', 9.55],
  ['RRO 120 х 80 х 4', 'RHS 120×80×4', 11.7],
  ['RO 60,3x4', 'CHS 60,3×4', 5.55],
  ['Fl 100x10', '100×10', 7.85],
  ['kare 20', '20×20', 3.14],
  ['⌀ 20', 'Ø 20', 2.47],
  // Plates, whose thickness comes first.
  ['fl 5x20', 'PL 5×20', 0.785],
  ['saç 2,5x1250', 'PL 2,5×1250', 24.531],
  ['PL 1.234x10', 'PL 1,23×10', 0.097],
  ['Bl. 10x200', 'PL 10×200', 15.7],
  ['pl.5x100', 'PL 0,5×100', 0.393],
  ['PL 1.2.3x10', undefined, undefined],
  ['PL 0x100', undefined, undefined],
  ['BL 2001x10', undefined, undefined],
  ['PL10x200x3000', undefined, undefined],
  ['', undefined, undefined],
  [null, undefined, undefined],
])('"%s" is %s', (text, name, kg) => {
  const found = findProfile(text);
  expect([found?.name, found?.kg]).toEqual([name, kg]);
});

test.each([
  ['T', []],
  ['T 1', ['T 100', 'T 120', 'T 140']],
  ['HE2', ['HEA 200', 'HEA 220', 'HEA 240', 'HEA 260', 'HEA 280', 'HEB 200', 'HEB 220', 'HEB 240']],
  ['sac', []],
])('"%s" may become %s', (text, names) => {
  expect(suggestProfiles(text).map(({ name }) => name)).toEqual(names);
});
