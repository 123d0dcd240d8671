import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const editor = { path: '/qualdossier?pid=7', user: 'ingrid' };
const document = { path: '/qualitydoc?pid=7', user: 'ingrid' };

const scrollTo = (page: Page, text: RegExp) => page.getByText(text).last().scrollIntoViewIfNeeded();

const PREVIEW = called('Önizle');
const STATE = called('kp.qd_state');

export const pictures: Picture[] = [
  { name: 'qualdossier', ...editor },
  {
    name: 'qualdossier-contents',
    ...editor,
    steps: page => scrollTo(page, called('kp.qd_warn')),
  },
  {
    name: 'qualdossier-state',
    ...editor,
    steps: page => scrollTo(page, called('kp.qd_deliv_on')),
  },
  { name: 'qualdossier-readonly', ...editor, user: 'emre' },
  { name: 'qualdossier-preview', ...editor, steps: page => press(page, PREVIEW) },
  {
    name: 'qualdossier-details',
    ...editor,
    steps: page => press(page, called('kp.qd_more_l')),
  },
  {
    name: 'qualdossier-open',
    ...editor,
    async steps(page) {
      await scrollTo(page, STATE);
      await page.getByRole('checkbox').last().click();
    },
  },
  { name: 'qualitydoc', ...document },
  {
    name: 'qualitydoc-parts',
    ...document,
    steps: page => scrollTo(page, /^2 (Parça listesi|Verzeichnis der Bauteile|List of parts)$/),
  },
  {
    name: 'qualitydoc-photos',
    ...document,
    steps: page => page.locator('img[src*=awform]').nth(2).scrollIntoViewIfNeeded(),
  },
  { name: 'qualitydoc-plain', path: '/qualitydoc?pid=15', user: 'selin' },
];
