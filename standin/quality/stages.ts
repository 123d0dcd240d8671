import type { InspectionItem, ItpStage } from '@/features/quality/records';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import type { Unit } from '../steel/figures';
import { store } from '../store';
import { itemsOf } from './items';

/** At which point parts are inspected, and what is looked at. */
export type Stage = Required<Record<'name' | 'name_de' | 'name_en' | 'lines' | 'lines_de' | 'lines_en', string>> &
  Pick<ItpStage, 'key' | 'active' | 'cond' | 'auto_next'> & {
    /** The production step that it follows, if any. */
    step_key: string;
    area: 'shop' | 'site';
    point: 'H' | 'W' | 'R';
    norm: string;
  };

const stage = (
  key: string,
  rest: Pick<Stage, 'step_key' | 'area' | 'point' | 'norm'> & Partial<Stage>,
  [name, name_de, name_en]: [tr: string, de: string, en: string],
  items: [tr: string, de: string, en: string][],
): Stage => {
  const [lines = '', lines_de = '', lines_en = ''] = [0, 1, 2].map(i => items.map(item => item[i]).join('\n'));
  const texts = { name, name_de, name_en, lines, lines_de, lines_en };
  return { key, ...texts, active: true, cond: false, auto_next: false, ...rest };
};

/** For projects without a plan of their own. */
const STANDARD = [
  stage(
    'size',
    { step_key: 'cat', area: 'shop', point: 'W', norm: 'EN 1090-2, B.6' },
    ['Ölçü kontrolü', 'Maßprüfung', 'Dimensions'],
    [
      ['Toplam boy [-2–2 mm]', 'Gesamtlänge [-2–2 mm]', 'Overall length [-2–2 mm]'],
      ['Delik yerleri [≤ 2 mm]', 'Lage der Bohrungen [≤ 2 mm]', 'Position of holes [≤ 2 mm]'],
      ['Profil ve malzeme doğru', 'Profil und Werkstoff richtig', 'Section and grade correct'],
      ['Parça numarası işaretli', 'Teilenummer angebracht', 'Part number marked'],
    ],
  ),
  stage(
    'weld',
    { step_key: 'kay_tas', area: 'shop', point: 'H', norm: 'EN ISO 5817-C' },
    ['Kaynak dikişleri', 'Schweißnahtprüfung (VT, MT)', 'Welds'],
    [
      ['Çatlak, gözenek yok', 'Keine Risse, keine Poren', 'No cracks, no pores'],
      ['Yanma oluğu [≤ 0,5 mm]', 'Einbrandkerbe [≤ 0,5 mm]', 'Undercut [≤ 0.5 mm]'],
      ['Dikiş kalınlığı [≥ 5 mm]', 'Nahtdicke a [≥ 5 mm]', 'Throat thickness [≥ 5 mm]'],
      ['Sıçrantı temizlendi', 'Spritzer entfernt', 'Spatter removed'],
    ],
  ),
  stage(
    'paint',
    { step_key: 'kap_son', area: 'shop', point: 'W', norm: 'EN ISO 12944-5, C3', cond: true },
    ['Kaplama kalınlığı', 'Schichtdicke der Beschichtung', 'Coating thickness'],
    [
      ['Kuru film kalınlığı [160–480 µm]', 'Trockenschichtdicke [160–480 µm]', 'Dry film thickness [160–480 µm]'],
      ['Akma, kabarcık yok', 'Keine Läufer, keine Blasen', 'No runs, no blisters'],
      ['Renk doğru', 'Farbton richtig', 'Colour correct'],
    ],
  ),
  stage(
    'bolts',
    { step_key: 'mon_civ', area: 'site', point: 'H', norm: 'EN 1090-2, 8.5' },
    ['Cıvata sıkma momenti', 'Anziehmomente der HV-Verbindungen', 'Bolt torque'],
    [
      ['Sıkma momenti [≥ 450 Nm]', 'Anziehmoment [≥ 450 Nm]', 'Torque [≥ 450 Nm]'],
      ['Pul ve somunlar doğru', 'Scheiben und Muttern richtig', 'Washers and nuts correct'],
      ['Sıkılanlar işaretli', 'Angezogene Schrauben markiert', 'Tightened bolts marked'],
    ],
  ),
  stage(
    'plumb',
    { step_key: 'mon_hiz', area: 'site', point: 'W', norm: 'EN 1090-2, B.15' },
    ['Düşeylik ve hiza', 'Lotrechte Lage und Flucht', 'Plumb and alignment'],
    [
      ['Düşeyden sapma [≤ 8 mm]', 'Abweichung vom Lot [≤ 8 mm]', 'Out of plumb [≤ 8 mm]'],
      ['Aks ve kot doğru', 'Achse und Höhe richtig', 'Grid line and level correct'],
      ['Ankraj somunları sıkılı', 'Ankermuttern angezogen', 'Anchor nuts tight'],
    ],
  ),
];

/** The delivery papers of the steel: the hall's customer wanted them once, and no longer does. */
const PAPERS = stage(
  'papers',
  { step_key: 'tes', area: 'shop', point: 'R', norm: 'EN 10204, 3.1', active: false },
  ['Malzeme sertifikaları', 'Werkstoffzeugnisse', 'Material certificates'],
  [
    ['Sertifika 3.1 var', '', ''],
    ['Döküm numarası parçada', '', ''],
  ],
);

/** The company's plan, once somebody has written one. */
export const template = store(() => ({ stages: null as Stage[] | null }));

/** A project's own plan. */
export const ownPlan = store((_, pid: number) => {
  const stages = pid === HALL ? [PAPERS, ...STANDARD.map(each => ({ ...each, auto_next: each.key === 'size' }))] : null;
  return { stages };
});

/** The plan that a project follows; without one, the company's. */
export function planOf(state: State, pid = 0) {
  const own = pid ? ownPlan(state, pid).stages : null;
  const common = template(state).stages;
  if (own) return { source: 'project', stages: own } as const;
  return common
    ? ({ source: 'template', stages: common } as const)
    : ({ source: 'default', stages: STANDARD } as const);
}

/** At which parts are inspected now. */
export const stagesOf = (state: State, pid: number) => planOf(state, pid).stages.filter(({ active }) => active);

/** What isn't done to a part isn't checked either. */
export const neededBy = (part: Pick<Unit, 'leaves'> | undefined, stages: Stage[]) =>
  stages.filter(({ step_key }) => !step_key || !part || part.leaves.some(({ key }) => key === step_key));

/** The steps of work that are followed by a check. */
export const checkedSteps = (state: State, pid: number) =>
  stagesOf(state, pid).flatMap(({ step_key }) => step_key || []);

export const stageName = (stage: Stage | undefined, lang?: string) =>
  (lang === 'de' && stage?.name_de) || (lang === 'en' && stage?.name_en) || stage?.name || '';

export const checklistOf = (stage?: Stage): InspectionItem[] => (stage ? itemsOf(stage) : []);

/** The first of the stages that a part has not passed yet. */
export function nextStage(stages: Stage[], checks: { stage_key: string; status: string }[]) {
  const hasPassed = ({ key }: Stage) => checks.some(check => check.stage_key === key && check.status === 'passed');
  return stages.find(each => !hasPassed(each)) ?? stages[0];
}
