import type { Opening } from '../../../../e2e/bench';
import { steelStore } from '../../../../standin/steel/store';

const large = (name: string, steps?: Opening['steps']): Opening => ({
  name: `inclusion, 20,000 positions: ${name}`,
  path: '/setupkapsam?pid=7',
  user: 'markus',
  until: '[role=checkbox]',
  prepare({ state }) {
    state.steel = steelStore(20_000);
  },
  steps,
});

export const bench: Opening[] = [
  large('open'),
  large('take out', async page => {
    await page
      .getByRole('button', { name: /^(Montage|Montaj|Erection): / })
      .first()
      .click();
    await page.getByRole('button', { name: /^(Übernehmen|Uygula|Apply)$/ }).click();
    await page.getByRole('button', { name: /^(Rückgängig machen|Geri al|Undo)$/ }).waitFor();
  }),
];
