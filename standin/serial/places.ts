import type { Words } from '../words';

type Workshop = {
  name: Words;
  /** Whose people work there. */
  company: 'tavik_de' | 'tavik_tr';
  /** How the numbers of its series begin. */
  sign: string;
  /** Euros for an hour, for series without a rate of their own. */
  rate: number | null;
};

/** Where series are made. */
export const WORKSHOPS: Record<string, Workshop> = {
  regensburg: {
    name: ['Regensburg atölyesi', 'Werkstatt Regensburg', 'Regensburg shop'],
    company: 'tavik_de',
    sign: 'S-',
    rate: 48,
  },
  gebze: { name: ['Gebze atölyesi', 'Werkstatt Gebze', 'Gebze shop'], company: 'tavik_tr', sign: 'SG-', rate: null },
};

export const workshopOf = ({ location }: { location: string }) =>
  WORKSHOPS[location] ?? (WORKSHOPS.regensburg as Workshop);
