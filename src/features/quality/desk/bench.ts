import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { steelStore } from '../../../../standin/steel/store';

export const bench: Opening[] = [
  {
    name: 'quality desk: thousands of checks due, scroll',
    path: '/quality?pid=7',
    user: 'ingrid',
    until: '[role=tab]',
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    steps: scroll,
  },
];
