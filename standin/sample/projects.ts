import type { ProjectEntry } from '@/core/session/records';

/** The project that most of the sample's records belong to. */
export const HALL = 7;

/** A small job, entered without much care: for what a screen must also stand. */
export const PLAIN = 15;

export const PROJECTS: ProjectEntry[] = [
  {
    id: HALL,
    number: '2417',
    name: 'Logistikzentrum Regensburg – Halle 3',
    phase: 'montaj',
    type: 'steel',
    completed: false,
  },
  {
    id: 12,
    number: '2503',
    name: 'Şişli Ofis Kulesi – çatı makasları ve cephe taşıyıcı çelik konstrüksiyonu',
    phase: 'imalat',
    type: 'steel',
    completed: false,
  },
  {
    id: 3,
    number: '2311',
    name: 'Fußgängerbrücke Würzburg',
    phase: 'tamamlandi',
    type: 'steel',
    completed: true,
  },
  {
    id: PLAIN,
    number: '2619',
    name: 'Vordach Wertstoffhof Kelheim',
    phase: 'imalat',
    type: 'steel',
    completed: false,
  },
];

/** Only these have a past that nobody has played; what users make begins empty, whenever somebody first looks. */
export const isSample = (pid: number) => PROJECTS.some(({ id }) => id === pid);
