import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const editor = { path: '/qualdossier?pid=7', user: 'ingrid' };
const document = { path: '/qualitydoc?pid=7', user: 'ingrid' };

const press = (page: Page, name: RegExp) => page.getByRole('button', { name }).first().click();
const scrollTo = (page: Page, text: RegExp) => page.getByText(text).last().scrollIntoViewIfNeeded();

const PREVIEW = /^(Önizle|Vorschau|Preview)$/;
const STATE = /^(Durum|Stand|Status)$/;

export const pictures: Picture[] = [
  { name: 'qualdossier', ...editor },
  {
    name: 'qualdossier-contents',
    ...editor,
    steps: page => scrollTo(page, /^(Eksikler|Was noch fehlt|What is missing)$/),
  },
  {
    name: 'qualdossier-state',
    ...editor,
    steps: page => scrollTo(page, /^(Teslim tarihi|Übergabedatum|Handover date)$/),
  },
  { name: 'qualdossier-readonly', ...editor, user: 'emre' },
  { name: 'qualdossier-preview', ...editor, steps: page => press(page, PREVIEW) },
  {
    name: 'qualdossier-details',
    ...editor,
    steps: page => press(page, /^(Ayrıntıları aç|Angaben öffnen|Open details)$/),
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
