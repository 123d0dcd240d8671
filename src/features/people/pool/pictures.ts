import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';
import type { PoolList } from '../model/records';

const path = '/people';
const person = (id: number) => `/people?hash=${id}`;

/** Nobody has asked for a certificate yet. */
async function noRequests(page: Page) {
  await page.route('**/api/pool.php?a=list*', async route => {
    const list: PoolList = await (await route.fetch()).json();
    await route.fulfill({ json: { ...list, requests: [] } });
  });
  await page.reload();
}

/** The same people so many times over. */
const many = (times: number) => async (page: Page) => {
  await page.route('**/api/pool.php?a=list*', async route => {
    const list: PoolList = await (await route.fetch()).json();
    const people = Array.from({ length: times }, (_, i) =>
      list.people.map(each => ({ ...each, id: 1000 * i + each.id, name: `${each.name} ${i || ''}` })),
    ).flat();
    await route.fulfill({ json: { ...list, people } });
  });
  await page.reload();
};

export const pictures: Picture[] = [
  { name: 'people', record: 'Barış Taşkıran', path },
  { name: 'people-pdf', path, steps: page => press(page, /^PDF$/) },
  { name: 'people-readonly', path, user: 'okan' },
  { name: 'people-many', path, steps: many(120) },
  { name: 'people-companies', record: /^TAVIK TR$/, path: `${path}?tab=co` },
  { name: 'people-expiry', path: `${path}?tab=cert`, user: 'ayse' },
  { name: 'people-types', path: `${path}?tab=types` },
  { name: 'people-requests', path: `${path}?tab=req` },
  { name: 'people-person', path: person(105), height: 2000 },
  { name: 'people-person-readonly', path: person(121), user: 'okan', height: 2000 },
  { name: 'people-new', path, steps: page => press(page, called('pl.add')) },
  { name: 'people-type', path: `${path}?tab=types`, steps: page => press(page, called('kur.edit')) },
  { name: 'people-type-delete', path: `${path}?tab=types`, steps: page => press(page, called('pl.t_del')) },
  { name: 'people-company-new', path: `${path}?tab=co`, steps: page => press(page, called('pl.co_add')) },
  {
    name: 'people-arrived',
    path: `${path}?tab=req`,
    user: 'ayse',
    steps: page => press(page, /^(Nachweis ist da|Belge geldi|Cert)/),
  },
  {
    name: 'people-request',
    path: `${path}?tab=exp`,
    async steps(page) {
      await noRequests(page);
      await press(page, /^(Nachweis anfordern|Belge talep et|Request cert)/);
    },
  },
  { name: 'people-cert-new', path: person(105), steps: page => press(page, called('pl.cert_add')) },
  { name: 'people-cert-edit', path: person(101), steps: page => press(page, called('kur.edit')) },
  { name: 'people-absence', path: person(105), steps: page => press(page, called('pl.abs_add')) },
  {
    name: 'people-assign',
    path: person(105),
    steps: page => press(page, /^(Einem Projekt zuordnen|Projeye ata|Assign to)/),
  },
  {
    name: 'people-hours',
    path: person(105),
    steps: page =>
      page
        .getByRole('button', { name: called('pl.t_del') })
        .last()
        .click(),
  },
];
