import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type Href, router } from 'expo-router';
import type { ComponentType } from 'react';
import { standinInTest } from '../standin/inTests';
import { HALL } from '../standin/sample/projects';
import { post } from './features/projects/host';
import { openApp } from './shell/frame/testing/openApp';
import { textsIn } from './shell/frame/testing/wholeTexts';

// Nothing has been done in these projects yet: what praises their empty lists is untrue, and nobody has set a filter that
// could be blamed for them.

const UNTRUE = [
  /\balle\b.* (erfüllt|gültig|unterwiesen|eingeplant|eingeholt|eingepackt|erledigt)/i,
  /keine Lücken|fehlt nichts|nichts mehr/i,
  /zu diese[mr] (Filter|Auswahl|Suche)|passt zu|Filter zurücksetzen/i,
  // What nobody has entered is neither 0 nor 100.
  /\b100([,.]0+)? %\)?$/,
  /(^|: )erledigt$|(?<!nicht )in Ordnung$|^alle /,
];

/** What one of these words says truly all the same. */
const TRUE = [
  // Shares: of the scope, and of the only type of part.
  /: (Schritte:|Zusammen) 100,0 %/,
  / kg · (Projektanteil )?100 %$/,
  /^productivity: 100 %$/,
  // Above a count.
  /^\w+: in Ordnung$/,
  // How much is looked at.
  /sichtgeprüft \(VT 100 %\)$/,
  // The page itself begins with the parts that have no stage yet.
  /^projectstages: Filter zurücksetzen$/,
  // The plan of another project, which is past its end.
  /^(management|mgmt): \/ 100 %$/,
];

const screens = readdirSync(join(__dirname, 'app'))
  .map(file => file.replace('.tsx', ''))
  // The first two are about all projects; the others show pages of the platform.
  .filter(name => !/^([_+].*|index|projects|web|doc|docview)$/.test(name));

/** The real one: the app's clock is the test's. */
const { setImmediate } = globalThis;

test.each([
  ['has just been created', 0],
  ['has parts, none of them begun', 3],
])('no screen praises or blames a project that %s', async (_what, count) => {
  const { state, signIn, received } = standinInTest('de');
  await signIn('selin');
  const { new_id: pid = 0 } = await post({ action: 'create', name: 'Neubau', number: '2701', tur: 'celik' });
  expect(state.projects.map(({ id }) => id)).toContain(pid);
  const hall = state.steel(HALL);
  const groups = structuredClone(hall.groups.slice(0, count));
  const positions = hall.positions.filter(({ group_id }) => groups.some(({ id }) => id === group_id));
  Object.assign(state.steel(pid), { groups, positions: structuredClone(positions) });

  /** Until nothing is asked for any more; some screens go on asking. */
  async function loaded() {
    for (let turn = 0, asked = received.length, quiet = 0; turn < 40 && quiet < 3; turn++) {
      await act(async () => {
        jest.advanceTimersByTime(50);
        await new Promise(setImmediate);
      });
      quiet = received.length > asked ? 0 : quiet + 1;
      asked = received.length;
    }
  }

  const found = new Set<string>();
  function read(name: string) {
    for (const drawn of textsIn(screen.toJSON())) {
      const text = drawn.replace(/\s/g, ' ');
      const place = `${name}: ${text}`;
      if (UNTRUE.some(word => word.test(text)) && !TRUE.some(words => words.test(place))) found.add(place);
    }
  }

  await openApp(
    'selin',
    '/',
    Object.fromEntries(screens.map((name): [string, ComponentType] => [name, require(`./app/${name}`).default])),
  );
  const inFrame = screen.getAllByRole('tab').length;
  for (const name of screens) {
    act(() => router.replace(`/${name}?pid=${pid}&kind=group&id=g1` as Href));
    await loaded();
    read(name);
    for (let place = 1; place < screen.getAllByRole('tab').length - inFrame; place++) {
      fireEvent.press(screen.getAllByRole('tab')[place] as never);
      await loaded();
      read(name);
    }
  }
  expect([...found]).toEqual([]);
});
