import { HALL } from '../sample/projects';

/** Who a project is for, where it stands and which company of the group builds it. */
export const DETAILS: Record<number, { client: string; location: string; co: 'tavik_de' | 'tavik_tr' }> = {
  [HALL]: {
    client: 'Donaulogistik Grundbesitz GmbH & Co. KG',
    location: 'Osthafenstraße 14, 93055 Regensburg',
    co: 'tavik_de',
  },
  12: {
    client: 'Boğaziçi Gayrimenkul Yatırım A.Ş.',
    location: 'Büyükdere Caddesi 112, Şişli, İstanbul',
    co: 'tavik_tr',
  },
  3: { client: 'Stadt Würzburg, Fachbereich Tiefbau', location: 'Mainkai 3, 97070 Würzburg', co: 'tavik_de' },
};
