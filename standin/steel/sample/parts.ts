import type { AssemblyGroup, Position, SteelStage, Stueckliste } from '@/steel/records';
import { workday } from '../../days';
import { sum } from '../../sum';
import { type Family, perMetre } from './assemblies';

/** A stage of a project, built zone by zone. */
export type Section = {
  name: string;
  families: Family[];
  /** When fabrication for the first zone begins, in working days from today. */
  from: number;
};

/** Working days: from zone to zone, in the workshop, on the way, and on site. */
const LAG = 16;
const FABRICATION = 14;
const TRANSPORT = 8;
const ERECTION = 8;

const STAGE_COLORS = ['#274d7e', '#d98b1f', '#1f8a5b'];

type Place = { stage: string; zone: string; from: number };

const round = (value: number) => Math.round(value * 100) / 100;

/** The parts of a project; for more of them every zone is built several times over. */
export function partsOf(number: string, zones: string[], sections: Section[], today: string, size = 0) {
  const groups: AssemblyGroup[] = [];
  const positions: Position[] = [];
  const marks: Record<string, number> = {};
  const day = (days: number) => workday(today, days);

  function add(family: Family, place: Place) {
    const { type, parts, coating = '', off = [] } = family;
    const number = (marks[family.mark] ?? 0) + 1;
    marks[family.mark] = number;
    const mark = `${family.mark}-${number}`;
    const arrives = place.from + FABRICATION + TRANSPORT;
    const common = {
      stage: place.stage,
      zone: place.zone,
      type_key: type,
      coating,
      steps_off_json: JSON.stringify(off),
      plan_start: day(place.from),
      // What is due today would be late at the weekend.
      plan_end: day(arrives + ERECTION || 1),
    };
    const isLoose = parts.length === 1;
    // An earlier import took everything for steel sections.
    if (isLoose && /izgara|korkuluk/.test(type) && number % 4 === 0) common.type_key = 'profil';
    const { assemblies = 1 } = family;
    const id = `g${groups.length + 1}`;
    if (!isLoose) {
      groups.push({
        id,
        code: mark,
        name: family.name,
        qty: assemblies,
        ...common,
        fab_start: common.plan_start,
        fab_end: day(place.from + FABRICATION),
        mont_start: day(arrives),
        mont_end: common.plan_end,
        // Stairs are counted, whatever they are made of.
        scope_qty: type === 'merdiven' ? assemblies : 0,
      });
    }
    parts.forEach(([profile, description, length, pieces], i) => {
      const [kg, m2] = perMetre(profile);
      // Beams differ by a few centimetres from one place to the next.
      const length_mm = length > 1500 ? length + ((number * 7) % 10) * 20 : length;
      const weight_unit_kg = round((kg * length_mm) / 1000);
      positions.push({
        id: `p${positions.length + 1}`,
        stueckliste_id: `l${place.stage}`,
        pos_no: isLoose ? mark : `${number}${String(i + 1).padStart(2, '0')}`,
        profile,
        description,
        length_mm,
        weight_unit_kg,
        qty: pieces,
        material: profile.startsWith('BL') ? 'S355J2+N' : 'S355J0',
        area_m2: round((m2 * length_mm) / 1000),
        weight_total_kg: round(weight_unit_kg * pieces * assemblies),
        ...(isLoose
          ? common
          : { group_id: id, assembly: mark, stage: place.stage, zone: place.zone, type_key: 'profil' }),
      });
    });
  }

  const inZone = sum(sections, ({ families }) => sum(families, ({ count, parts }) => count * parts.length));
  const rounds = Math.round(size / (inZone * zones.length)) || 1;
  const stages = sections.map(({ name, families, from }, i): SteelStage & { id: number } => {
    const code = String(i + 1);
    const oneRound = families.flatMap(family => Array.from({ length: family.count }, () => family));
    const all = Array.from({ length: rounds }, () => oneRound).flat();
    const startOf = (zone: number, k: number) => from + Math.floor((zone + k / all.length) * LAG);
    zones.forEach((zone, z) => {
      all.forEach((family, k) => {
        add(family, { stage: code, zone, from: startOf(z, k) });
      });
    });
    const last = startOf(zones.length - 1, all.length - 1) + FABRICATION + TRANSPORT + ERECTION;
    return {
      id: i + 1,
      code,
      name,
      color: STAGE_COLORS[i],
      start_date: day(from),
      end_date: day(last),
      sort_order: i + 1,
    };
  });
  const listen = sections.map(({ name, from }, i): Stueckliste => {
    const id = `l${i + 1}`;
    const own = positions.filter(position => position.stueckliste_id === id);
    const total_kg = Math.round(sum(own, position => position.weight_total_kg));
    const drawing = { drawing_no: `${number}-S-${i + 1}01`, revision: 'AB'[i % 2], page_count: 4 + 3 * i };
    return { id, name, ...drawing, total_kg, created_at: `${day(from - 15)} 10:20`, created_by: 'Markus Brandstätter' };
  });
  return { groups, positions, stages, listen };
}
