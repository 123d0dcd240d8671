import { steelStore } from '../standin/steel/store';
import type { Opening } from './bench';

/** Measures what is done on a screen of a project with 20,000 positions. */
export const onLargeSteel =
  (screen: string, { path, until }: Pick<Opening, 'path' | 'until'>) =>
  (name: string, steps: Opening['steps']): Opening => ({
    name: `${screen}: ${name} of 20,000`,
    path,
    user: 'markus',
    until,
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    steps,
  });
