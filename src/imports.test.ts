import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';

/** Each room may use those below it. What lies above `app` is never part of the app. */
const ROOMS = [
  'webpages',
  'parked',
  'app',
  'features',
  'steel',
  'shared',
  'shell',
  'kit',
  'ui',
  'core',
  'platform',
  'i18n',
] as const;

type Line = { file: string; path: string };

/** What the files of a room import from `src`, tests included. */
const importsOf = (room: (typeof ROOMS)[number]): Line[] =>
  (readdirSync(join(__dirname, room), { recursive: true }) as string[])
    .filter(name => /\.tsx?$/.test(name))
    .flatMap(name => {
      const file = join(room, name);
      const imports = readFileSync(join(__dirname, file), 'utf8').matchAll(/\b(?:from|import) ?\(?'(@\/|\.)(.+?)'/g);
      return [...imports].map(([, root, path = '']) => ({
        file,
        path: root === '.' ? normalize(join(dirname(file), `.${path}`)) : path,
      }));
    })
    .filter(({ path }) => !path.startsWith('..'));

const written = (lines: Line[]) => lines.map(({ file, path }) => `${file} imports ${path}`);

const [roomOf, areaOf] = [0, 1].map(depth => (path: string) => path.split('/')[depth] ?? '') as [
  (path: string) => string,
  (path: string) => string,
];

test.each(ROOMS.map((room, place) => [room, ROOMS.slice(0, place)] as const))(
  '%s uses no room above it',
  (room, above) => {
    const lines = importsOf(room);
    expect(lines).not.toHaveLength(0);
    expect(written(lines.filter(({ path }) => above.some(each => each === roomOf(path))))).toEqual([]);
  },
);

describe('areas share their records, rules and forms, in one direction', () => {
  const between = importsOf('features').filter(
    ({ file, path }) => !file.includes('.test.') && roomOf(path) === 'features' && areaOf(path) !== areaOf(file),
  );
  const screens = importsOf('app').flatMap(({ path }) => (roomOf(path) === 'features' ? path : []));

  test('a screen, which an address opens, stays with its own area', () => {
    expect(screens).toContain('features/closeout/Finish');
    expect(written(between.filter(({ path }) => screens.includes(path)))).toEqual([]);
  });

  test('a screen has one address: with two, everybody loads it before the first page', () => {
    expect(screens.filter((path, place) => screens.indexOf(path) !== place)).toEqual([]);
  });

  test('areas never import each other in a circle', () => {
    let lines = between;
    // An area that imports none of those left, or that none of them imports, is in no circle.
    for (let before = 0; lines.length !== before; ) {
      before = lines.length;
      const [importing, imported] = [lines.map(({ file }) => areaOf(file)), lines.map(({ path }) => areaOf(path))];
      lines = lines.filter(({ file, path }) => importing.includes(areaOf(path)) && imported.includes(areaOf(file)));
    }
    expect(written(lines)).toEqual([]);
  });
});

test('the stand-in takes only types from what the app reckons with: a mistake there would be made on both sides', () => {
  const sources = (readdirSync(join(__dirname, '../standin'), { recursive: true }) as string[]).filter(
    name => name.endsWith('.ts') && !name.includes('.test.'),
  );
  expect(sources).not.toHaveLength(0);
  const values = sources.flatMap(name => {
    const code = readFileSync(join(__dirname, '../standin', name), 'utf8');
    const imports = code.matchAll(
      /^import (?!type )[^;]*? from '(?:@|(?:\.\.\/)+src)\/((?:features|steel|core)\/.+)';$/gm,
    );
    return [...imports].map(([, path]) => `${name} imports ${path}`);
  });
  expect(values).toEqual([]);
});
