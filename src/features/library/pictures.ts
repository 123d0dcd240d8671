import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const search = (text: string) => (page: Page) => page.getByRole('textbox').first().fill(text);

/** Opens a family of sections. */
const choose = (family: RegExp) => async (page: Page) => {
  await page.getByRole('button', { name: called('Profil ailesi', ':') }).click();
  await page.getByRole('radio', { name: family }).click();
};

export const pictures: Picture[] = [
  { name: 'library', path: '/library' },
  { name: 'library-torque', path: '/library?hash=torque' },
  { name: 'library-weld', path: '/library?hash=weld' },
  { name: 'library-exc', path: '/library?hash=exc' },
  { name: 'library-site', path: '/library?hash=saha' },
  { name: 'library-plates', path: '/library', steps: search('7,85') },
  { name: 'library-sling', path: '/library', steps: search('WLL') },
  { name: 'library-bolt', path: '/library', steps: search('8.8') },
  { name: 'library-profile', path: '/library', steps: search('heb300') },
  { name: 'library-unlisted', path: '/library', steps: search('upn 200') },
  { name: 'library-none', path: '/library', steps: search('Holz') },
  { name: 'library-weights', path: '/library?hash=agirlik' },
  {
    name: 'library-section',
    path: '/library?hash=agirlik',
    steps: page =>
      page
        .getByText(/(Nennwerte|nominal)/)
        .last()
        .scrollIntoViewIfNeeded(),
  },
  { name: 'library-angle', path: '/library?hash=agirlik', steps: choose(/^(Winkel ungl|L farklı|Unequal)/) },
  { name: 'library-tube', path: '/library?hash=agirlik', steps: choose(/^(Rechteck|Dikdörtgen|Rectang)/) },
  { name: 'library-pipe', path: '/library?hash=agirlik', steps: choose(/^(Rundrohr|Boru|Circular)/) },
];
