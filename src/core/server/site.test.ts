import { isSiteUrl } from './site';

test.each([
  ['/ncr.php?pid=7', true],
  [' /ncr.php ', true],
  ['https://tavik.example', true],
  ['HTTPS://TAVIK.example/ncr.php', true],
  ['//tavik.example/ncr.php', false],
  ['/\\other.example', false],
  ['http://tavik.example', false],
  ['https://tavik.example:8443/', false],
  ['https://tavik.example.other.example', false],
  ['https://tavik.example@other.example/', false],
  ['https://user@tavik.example/', false],
  ['https://other.example\\@tavik.example', false],
  ['javascript:alert(1)', false],
  ['mailto:info@tavik.example', false],
  ['ncr.php', false],
  ['', false],
  [null, false],
])('%s: %s', (url, isOwn) => {
  expect(isSiteUrl(url)).toBe(isOwn);
});
