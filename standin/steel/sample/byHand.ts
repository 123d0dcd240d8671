import type { Position } from '@/steel/records';
import { today, workday } from '../../days';
import type { Steel } from '../records';

type Row = [
  assembly: string,
  type_key: string,
  profile: string,
  description: string,
  qty: number,
  length_mm: number,
  weight_unit_kg: number,
  weight_total_kg: number,
];

const HELP = 'Montagehilfen';

/** What no parts list has; small parts are known by their total alone, and what isn't bought yet has no weight. */
const ROWS: Row[] = [
  [HELP, 'profil', 'HEA 160', 'Hilfsstütze', 4, 3200, 97.28, 389.12],
  [HELP, 'sac', 'BL 10x200', 'Futterblech', 40, 200, 3.14, 125.6],
  [HELP, 'diger', '', 'HV-Schrauben und Kleinteile', 1, 0, 0, 212],
  ['', 'diger', 'SHS 100x5', 'Anprallschutz Tor 4, Maße kommen vom Bauherrn', 2, 0, 0, 0],
];

/** What revisions of the customer's drawings have touched. */
const REVISED: Record<string, string> = {
  'ST-8': 'Rev. kontrol',
  'ST-8/806': 'Rev. kontrol',
  'ST-8/813': 'Rev. kaldırıldı',
  'BT-7': 'Rev. kontrol',
  'WR-20': 'Rev. kaldırıldı',
};

/** "ST-8", or "ST-8/813" for a position of it: position numbers begin anew in each list. */
export const marked = ({ groups, positions }: Pick<Steel, 'groups' | 'positions'>) =>
  new Map([
    ...groups.map(group => [group.code ?? '', group] as const),
    ...positions.map(part => [[part.assembly, part.pos_no].filter(Boolean).join('/'), part] as const),
  ]);

/** Yesterday some were put into the third stage; two of them are back in the second by now. */
function assignByHand({ assignments, groups }: Steel) {
  const of = (stage: string, count: number) => groups.filter(group => group.stage === stage).slice(0, count);
  const parts = [...of('3', 6), ...of('2', 2)].map(part => ({ part, from: '2' }));
  assignments.push({ id: 1, code: '3', by: 'Markus Brandstätter', at: `${workday(today(), -1)} 16:20`, parts });
}

/** What people have changed in the bill of materials since it was imported. */
export function changeByHand(steel: Steel) {
  assignByHand(steel);
  const parts = marked(steel);
  for (const [mark, tag] of Object.entries(REVISED)) {
    const part = parts.get(mark);
    if (part) part.tags_json = JSON.stringify([tag]);
  }
  steel.positions.push(
    ...ROWS.map(
      ([assembly, type_key, profile, description, qty, length_mm, weight_unit_kg, weight_total_kg], i): Position => ({
        id: `m${i + 1}`,
        pos_no: `M-${i + 1}`,
        assembly,
        type_key,
        profile,
        description,
        material: profile && 'S235JR',
        qty,
        length_mm,
        weight_unit_kg,
        weight_total_kg,
        // Nobody has planned that stage yet.
        stage: assembly && 'N1',
        // Screws come with their coating.
        steps_off_json: profile ? undefined : '["kgn","kap"]',
      }),
    ),
  );
}
