import { fitPage } from './fitPage';

const photo = (length: number, type = 'jpeg') => `<img src="data:image/${type};base64,${'x'.repeat(length)}" alt="">`;

test('a page that would stay white on a phone gets smaller photos, and all else as it was', async () => {
  const logo = `${photo(2000, 'png')}<p>Halle 3</p>`;
  const short = logo + photo(1_000_000);
  expect(await fitPage(short)).toBe(short);

  const page = await fitPage(logo + photo(1_000_000).repeat(10) + photo(900_000).repeat(20));
  expect(page.startsWith(logo)).toBe(true);
  expect(page.match(/<img/g)).toHaveLength(31);
  expect(page.length).toBeGreaterThan(10_000_000);
  expect(page.length).toBeLessThan(15_000_000);
});
