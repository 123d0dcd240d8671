import { today as currentDay } from '../../days';
import { HALL, PLAIN, PROJECTS } from '../../sample/projects';
import { sum } from '../../sum';
import { AREAS, unitsOf } from '../figures';
import type { Steel } from '../records';
import { planned } from '../weeks';
import { BRIDGE, HALL_FRAME, HALL_PLATFORM, HALL_SHELL, TOWER_FACADE, TOWER_ROOF } from './assemblies';
import { changeByHand } from './byHand';
import { fillCrews, stageCrews } from './crews';
import { fillHistory } from './history';
import { fillPacking } from './packing';
import { partsOf, type Section } from './parts';
import { plainSteel } from './plain';
import { clientLinks } from './portal';
import { usualSteps } from './steps';
import { productTypes } from './types';

type Plot = {
  zones: string[];
  /** Where the site has fallen behind. */
  lateZone?: string;
  sections: Section[];
  /** Of the product types, set by hand; without them the planned hours decide. */
  shares?: Record<string, number>;
  quote?: { quoteLabour: number; quoteMaterial: number };
};

const TOWER = 12;

const PLOTS: Record<number, Plot> = {
  [HALL]: {
    zones: ['Achse 1–4', 'Achse 5–8', 'Achse 9–12', 'Achse 13–16'],
    lateZone: 'Achse 9–12',
    sections: [
      { name: 'Haupttragwerk', families: HALL_FRAME, from: -92 },
      { name: 'Dach und Wand', families: HALL_SHELL, from: -46 },
      { name: 'Bühnen, Treppen, Geländer', families: HALL_PLATFORM, from: -14 },
    ],
    quote: { quoteLabour: 486_000, quoteMaterial: 742_500 },
  },
  [TOWER]: {
    zones: ['A blok', 'B blok'],
    sections: [
      { name: 'Çatı makasları', families: TOWER_ROOF, from: -20 },
      { name: 'Cephe taşıyıcıları', families: TOWER_FACADE, from: 4 },
    ],
    shares: { profil: 90, izgara: 10 },
  },
  3: { zones: ['Feld 1', 'Feld 2'], sections: [{ name: 'Überbau', families: BRIDGE, from: -320 }] },
};

/** What the daily targets of a project go by, where somebody has chosen that: a step, and the types that count. */
const TARGETS = { remStepShop: 'sah', remTypesShop: '["profil","sac"]', remStepSite: 'mon', remTypesSite: '' };

/** There people decide what each part counts: by weight, as far as it was known. Two parts came later. */
function weighByHand(steel: Steel) {
  steel.variant = 'manual';
  const units = unitsOf(steel);
  const all = sum(units, unit => unit.kg) || 1;
  for (const { record, kg } of units.slice(0, -2)) record.weight_pct_manual = Math.round((10_000 * kg) / all) / 100;
}

/** Of the first part to the last one, in the workshop and on site. */
function areaDates(steel: Steel): Steel['dates'] {
  const units = unitsOf(steel);
  return Object.fromEntries(
    AREAS.map(area => {
      const own = units.filter(({ leaves }) => leaves.some(leaf => leaf.area === area));
      const days = own.flatMap(unit => planned(steel, unit, area) ?? []).sort();
      return [area, [days[0] ?? '', days.at(-1) ?? '']];
    }),
  );
}

/** The steel of a project as it stands today; empty outside the sample. `size` is how many parts the hall has. */
export function sampleSteel(pid: number, size = 0): Steel {
  const today = currentDay();
  const { number = '', name } = PROJECTS.find(({ id }) => id === pid) ?? {};
  const { zones, sections, lateZone, shares, quote }: Plot = PLOTS[pid] ?? { zones: [], sections: [] };
  const steel: Steel = {
    project: { name, ...quote, meta: { priceUnit: 'EUR', ...(pid === TOWER && TARGETS) } },
    variant: '',
    coating: 'boya',
    scope: 'full',
    kg_weighted: false,
    steps: usualSteps(),
    types: productTypes(shares),
    speeds: {},
    dates: {},
    ...partsOf(number, zones, sections, today, pid === HALL ? size : 0),
    marks: { group: {}, pos: {} },
    changes: [],
    packlists: [],
    packlist_items: {},
    snapshots: {},
    crews: pid === HALL ? stageCrews() : [],
    assignments: [],
    manpower: [],
    links: sections.length ? clientLinks(today, number) : [],
    portal: { note: '', end: '', contact: true, contact_name: '', contact_phone: '', contact_mail: '' },
  };
  if (pid === PLAIN) return plainSteel(steel, today);
  fillHistory(steel, today, lateZone);
  fillPacking(steel, today);
  fillCrews(steel);
  if (pid === HALL) {
    changeByHand(steel);
    steel.dates = areaDates(steel);
  }
  if (pid === TOWER) weighByHand(steel);
  return steel;
}
