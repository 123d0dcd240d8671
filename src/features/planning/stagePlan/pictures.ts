import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/stages?pid=7';

const scrollTo = (title: RegExp) => (page: Page) =>
  page.getByRole('heading', { name: title }).evaluate(heading => heading.scrollIntoView());

const NAMES = [
  'Haupttragwerk Achse 1 bis 8 mit Kranbahn und Anprallschutz',
  'Dachverbände',
  'Fassadenunterkonstruktion Nord- und Ostseite',
  'Bühne',
  'Treppenturm 1, Geländer und Gitterroste im Bereich der Anlieferung',
  'Vordach',
  'Wandriegel',
  'Lichtbänder und Rauchabzüge',
  'Restarbeiten und Abnahme durch den Bauherrn',
];

/** Twelve stages over more than a year, as large projects have them. */
async function addStages(page: Page) {
  for (const [i, name] of NAMES.entries()) {
    const day = (days: number) => new Date(Date.now() + (40 * i + days) * 86_400_000).toISOString().slice(0, 10);
    const color = ['#7c3aed', '#c2541b', '#0891b2', '#8b1e2d'][i % 4];
    const stage = {
      id: '',
      code: `${i + 4}`,
      name,
      color,
      start_date: day(0),
      end_date: day(24 + 9 * (i % 3)),
      sort_order: i + 4,
    };
    await page.request.post('/api.php?action=steel_save_stage&pid=7', { data: { stage } });
  }
  await page.reload();
}

export const pictures: Picture[] = [
  { name: 'stages', path },
  {
    name: 'stages-twelve',
    path,
    steps: async page => {
      await addStages(page);
      await scrollTo(called('Zaman Çizelgesi'))(page);
    },
  },
  {
    name: 'stages-twelve-end',
    path,
    steps: async page => {
      await addStages(page);
      const hint = page.getByText(/^(Der gefüllte Teil|Çubuğun dolu|The filled part)/);
      await hint.evaluate(text => text.scrollIntoView({ block: 'center' }));
    },
  },
  { name: 'stages-weeks', path, steps: scrollTo(/^(Wöchentlicher|Haftalık|Weekly)/) },
  { name: 'stages-list', path, steps: scrollTo(called('Aşamalar')) },
  { name: 'stages-edit', path, steps: page => press(page, /^2/) },
  { name: 'stages-crew', path, steps: page => press(page, called('Ekip')) },
  { name: 'stages-parts', path, steps: page => press(page, called('Parça Ata')) },
  { name: 'stages-readonly', path, user: 'emre' },
  { name: 'stages-plain', path: '/stages?pid=15', user: 'selin' },
];
