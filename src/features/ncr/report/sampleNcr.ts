import {
  type NcrListItem,
  type NcrListReply,
  type NcrPartPhoto,
  type NcrRecord,
  readNcr,
  readNcrList,
} from '../records';

const BY = ['Maximilian Freiherr von Schwarzenberg-Hohenlohe', 'Ayşe Yıldırım-Karamanoğlu', 'Radu Ionescu'];
const LONG =
  'Kehlnaht a5 am Anschluss der Kopfplatte auf 240 mm Länge porig, Einbrandkerbe bis 0,8 mm. ' +
  'Die Schraubenlöcher sitzen 3 mm zu weit links, ein Ausrichten auf der Baustelle ist nicht möglich.\n';
const SHORT = 'Bohrung ausgerissen <Ø 22>';

const range = <T>(length: number, item: (i: number) => T) => Array.from({ length }, (_, i) => item(i));

export const sampleList: NcrListReply = readNcrList({
  projects: [
    { id: 7, number: '2417', name: 'Logistikzentrum Regensburg – Halle 3', client: 'Müller & Söhne' },
    { id: 9, name: 'Köprü Köln-Niehl', location: 'Köln' },
  ],
  today: '2030-05-10',
  me: BY[1],
});

/** For tests: with so many parts and photos, which lie half with the record and half with its parts. */
export function sampleNcr(parts: number, photos: number, isLong = false): NcrRecord {
  const text = isLong ? LONG.repeat(20).slice(0, 4000) : SHORT;
  const ofParts = parts ? Math.floor(photos / 2) : 0;
  const photoOf = (i: number): NcrPartPhoto => ({
    id: `b${i}`,
    url: `/api/ncr.php?a=photo&t=mf&id=b${i}`,
    at: '2030-05-06 14:05',
    by: BY[i % 3],
    ph: i % 4 ? 'a' : 'b',
    st: i % 4,
    k: i % 4 === 3,
  });
  return readNcr({
    key: 'fr:1',
    code: 'NCR-021',
    project_id: 7,
    origin: 'insp',
    insp: { seq: 12 },
    src: 'fr',
    status: 'in_fix',
    label: 'HT-101',
    descr: text,
    dtype: 'welding',
    prio: 'high',
    qty: 2.5,
    late: true,
    due_on: '2030-05-08',
    created_at: '2030-05-01 09:30',
    created_by: BY[0],
    root_cause: 'fabrication',
    responsible: BY[1],
    cost: 1250.5,
    corrective: text,
    preventive: isLong ? text : '',
    fix_note: text,
    fix_at: '2030-05-07 16:00',
    fix_by: BY[2],
    photo_list: range(photos - ofParts, i => ({
      id: `a${i}`,
      t: 'mf',
      from: i % 3 ? 'ncr' : 'fix',
      ok: true,
      full: `/api/ncr.php?a=photo&t=mf&id=a${i}`,
    })),
    inspection: {
      id: 4,
      seq: 12,
      inspector: BY[2],
      done_at: '2030-05-01 09:10',
      meas_txt: '18 °C, 62 % r. F.',
      checklist: [
        { text: 'Nahtdicke', meas: true, value_txt: '4,2 mm', limit_txt: '≥ 5 mm', ok: false, note: SHORT },
        { text: 'Korrosionsschutz vollständig', ok: true },
        { text: 'Verschraubung', na: true },
      ],
    },
    multi: {
      stages: [{ de: 'Festgestellt' }, { de: 'Ausfugen' }, { de: 'Nachschweißen' }, { de: 'Kontrolle' }],
      parts: range(parts, i => ({
        id: i + 1,
        kind: 'pos',
        uid: `p${i}`,
        label: `HT-${101 + i}`,
        profile: 'HEA 300',
        stage: i % 4,
        at: '2030-05-06 14:05',
        note: i % 5 ? '' : text,
        rej: i % 3 ? null : { note: SHORT, by: BY[0] },
        photos: range(ofParts, photoOf).filter((_, photo) => photo % parts === i),
      })),
      state_n: { new: parts },
      category: 'supplier',
      hours_pj: { h: 12.5 },
      hours_manual: 3,
      hours_total: 15.5,
      rate: 58,
      labour: 899,
      other_cost: 351.5,
      total_cost: 1250.5,
    },
    log: range(30, i => ({ f: i % 2 ? 'responsible' : 'cost', a: i, b: i + 1, by: BY[i % 3], at: '2030-05-06 14:05' })),
  });
}

/** For tests: lines of a register. */
export const sampleItems = (length: number): NcrListItem[] =>
  range(length, i => ({
    key: `ncr:${i}`,
    code: `NCR-${String(i + 1).padStart(3, '0')}`,
    project_id: i % 3 ? 7 : 9,
    origin: 'field',
    status: i % 4 ? 'open' : 'closed',
    late: i % 5 === 1,
    label: `HT-${101 + i}`,
    descr: i % 3 ? SHORT : LONG,
    dtype: 'dimension',
    created_at: '2030-05-01 09:30',
    responsible: BY[i % 3],
    due_on: '2030-05-08',
    cost: i * 20,
    corrective: i % 2 ? LONG : '',
  }));
