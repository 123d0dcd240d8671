import type { PackList } from '@/steel/records';
import { workday } from '../../days';
import { type Unit, unitsOf } from '../figures';
import type { Steel } from '../records';

const ON_A_TRUCK = 8;
const TO_THE_COATER = 12;
const BEING_LOADED = 2;

/** Every part that has left the workshop stands in a list, to the coater and to the site. */
export function fillPacking(steel: Steel, today: string) {
  const units = unitsOf(steel);
  const markOf = ({ kind, record }: Unit, step: string) => steel.marks[kind][record.id]?.[step];

  /** What has been sent off by this step, in the order of its days. */
  function loads(step: string, size: number) {
    const dayOf = (unit: Unit) => markOf(unit, step)?.done_at ?? '';
    const gone = units.filter(dayOf).sort((a, b) => (dayOf(a) < dayOf(b) ? -1 : 1));
    return Array.from({ length: Math.ceil(gone.length / size) }, (_, i) => {
      const load = gone.slice(i * size, (i + 1) * size);
      return { load, day: dayOf(load.at(-1) as Unit), zones: [...new Set(load.map(({ record }) => record.zone))] };
    });
  }

  function add(load: Unit[], list: Omit<PackList, 'id' | 'no'>, recv_status = '') {
    const id = String(steel.packlists.length + 1);
    const number = steel.packlists.filter(({ kind }) => kind === list.kind).length + 1;
    const no =
      list.kind === 'kaplama' ? `PL-${String(number).padStart(3, '0')}` : `L-${String(number).padStart(2, '0')}`;
    steel.packlists.push({ id, no, ...list });
    steel.packlist_items[id] = load.flatMap(({ record, kind, members }) => {
      const assemblies = kind === 'group' ? Number(record.qty) : 1;
      return members.map(part => ({ position_id: part.id, qty: Number(part.qty) * assemblies, note: '', recv_status }));
    });
  }

  for (const { load, day, zones } of loads('kgn', TO_THE_COATER)) {
    const isBack = load.every(unit => markOf(unit, 'kap_son')?.pct === 100);
    add(load, {
      kind: 'kaplama',
      name: zones.join(', '),
      ship_date: day,
      return_date: workday(day, 6),
      firm: 'Donau Oberflächentechnik GmbH',
      spec: 'RAL 7016 · 160 µm',
      status: isBack ? 'geldi' : 'gonderildi',
    });
  }
  for (const { load, day, zones } of loads('sah', ON_A_TRUCK)) {
    const arrived = workday(day, 1);
    // At the weekend, what was to come on Friday is still on its way.
    const hasArrived = arrived < workday(today, 0);
    const receipt = { received_at: `${arrived} 07:40`, received_by: 'Emre Çağlayan', delivery_note_no: `LS-${day}` };
    const list = {
      kind: 'sevkiyat',
      name: zones.join(', '),
      ship_date: day,
      truck: 'R-TK 2417',
      firm: 'Spedition Huber',
    };
    add(load, { ...list, status: hasArrived ? 'teslim' : 'sevk', ...(hasArrived && receipt) }, hasArrived ? 'ok' : '');
  }
  const arrived = steel.packlists.filter(({ received_at }) => (received_at ?? '') > workday(today, -15)).at(-1);
  const short = arrived && steel.packlist_items[arrived.id]?.at(-1);
  if (short) short.recv_status = 'missing';
  const bought = units.filter(({ leaves }) => leaves.every(({ area }) => area === 'site'));
  const waiting = bought.filter(({ kind, record }) => !steel.marks[kind][record.id]).slice(0, BEING_LOADED);
  if (waiting.length) add(waiting, { kind: 'sevkiyat', name: null, ship_date: null, truck: null, status: 'hazirlik' });
}
