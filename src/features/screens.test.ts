import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';

// Areas share their records, rules and forms. A screen, which an address opens, stays with its own area.

const files = (folder: string) =>
  (readdirSync(join(__dirname, folder), { recursive: true }) as string[])
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .map(file => normalize(join(folder, file)));

/** The files that a file imports, as seen from here. */
const importsOf = (file: string) =>
  [...readFileSync(join(__dirname, file), 'utf8').matchAll(/from '(@\/|\.)(.+)'/g)].map(([, root, path = '']) =>
    normalize(root === '.' ? join(dirname(file), `.${path}`) : join('..', path)).replace(/^\.\.\/features\//, ''),
  );

const areaOf = (file: string) => file.split('/')[0];

test('no area opens the screen of another', () => {
  const screens = new Set(
    files('../app')
      .flatMap(importsOf)
      .filter(path => !path.startsWith('..')),
  );
  expect(screens).toContain('closeout/Finish');
  const strays = files('.').flatMap(file =>
    importsOf(file)
      .filter(path => screens.has(path) && areaOf(path) !== areaOf(file))
      .map(path => `${file} imports ${path}`),
  );
  expect(strays).toEqual([]);
});
