import { act, screen } from '@testing-library/react-native';
import { type Href, router } from 'expo-router';
import type { ComponentType } from 'react';
import { standinInTest } from '../standin/inTests';
import { openApp } from './shell/frame/testing/openApp';

/** What people on site and in the workshop look things up in. */
const PAGES =
  `workdone awform tracking progress puantaj bautagebuch shipping incomingmaterials ncr restpunkte hse engel behinderung
  chat purchase purchaserequest lookahead tasks inspections checklists quality pruefplan lotinsp demontaj material part
  certs team people files worklog stages projectstages schedule risks`.split(/\s+/);

/** The real one: the app's clock is the test's. */
const { setImmediate } = globalThis;

test('the pages that were open in the morning open without a line, and say how old they are', async () => {
  const server = standinInTest('de');
  const screens = PAGES.map((name): [string, ComponentType] => [name, require(`./app/${name}`).default]);
  await openApp('emre', '/', Object.fromEntries(screens));

  async function open(name: string) {
    act(() => router.replace(`/${name}?pid=7&kind=group&id=g1` as Href));
    // A page counts as settled after four rounds in a row without a new request; any request
    // starts the count again.
    for (let asked = 0, quiet = 0; quiet < 4; asked = server.received.length) {
      await act(async () => {
        // Moves the test's clock, then lets the real event loop turn once, so that pending replies
        // can arrive.
        jest.advanceTimersByTime(50);
        await new Promise(setImmediate);
      });
      quiet = server.received.length > asked ? 0 : quiet + 1;
    }
    return screen.queryByText(/^Server nicht erreichbar — Stand/) !== null;
  }

  // By the evening it is still the same day, and month.
  jest.setSystemTime(new Date().setHours(8, 0, 0, 0));
  for (const name of PAGES) expect([name, await open(name)]).toEqual([name, false]);
  server.isOffline = true;
  jest.setSystemTime(Date.now() + 6 * 3_600_000);
  const closed: string[] = [];
  // Names are gathered first, so a failure lists all pages that lack the notice, not just the
  // first.
  for (const name of PAGES) if (!(await open(name))) closed.push(name);
  expect(closed).toEqual([]);
});
