import { f0, f1, f2 } from '@/core/figures';
import { type Lang, setLang } from '@/core/texts';
import { RT, ST } from './texts';

test.each<[Lang, ...string[]]>([
  ['tr', '3 paket', 'Tümünü göster (12)', 'Henüz paket yok — "A" ile başlayın.', '3,46', '0,0', '1.234.568'],
  ['de', '3 Packstücke', 'Alle anzeigen (12)', 'Noch keine Packstücke — mit „A“ beginnen.', '3,46', '0,0', '1.234.568'],
  ['en', '3 packages', 'Show all (12)', 'No packages yet — start with "A".', '3.46', '0.0', '1,234,568'],
])('texts and figures in %s', (code, ...expected) => {
  setLang(code);
  const texts = [ST('pk_tag', { n: 3 }), RT('hist_more', { n: 12 }), ST('pk_empty', { b: 'A' })];
  expect([...texts, f2('3.456'), f1('abc'), f0(1234567.8)]).toEqual(expected);
});

test('a key without a text comes back, a placeholder without a value stays', () => {
  expect([ST('fk_video'), ST('constructor'), ST('pk_tag')]).toEqual(['fk_video', 'constructor', '{n} packages']);
});
