import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';

// Areas share their records, rules and forms, in one direction. A screen, which an address opens, stays with its own area.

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

test('areas never import each other in a circle', () => {
  let lines = files('.')
    .flatMap(file => importsOf(file).map(path => ({ file, path })))
    .filter(({ file, path }) => !path.startsWith('..') && areaOf(path) !== areaOf(file));
  // An area that imports none of those left, or that none of them imports, is in no circle.
  for (let before = 0; lines.length !== before; ) {
    before = lines.length;
    const [importing, imported] = [lines.map(({ file }) => areaOf(file)), lines.map(({ path }) => areaOf(path))];
    lines = lines.filter(({ file, path }) => importing.includes(areaOf(path)) && imported.includes(areaOf(file)));
  }
  expect(lines.map(({ file, path }) => `${file} imports ${path}`)).toEqual([]);
});
