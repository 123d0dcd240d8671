import { today, workday } from '../../days';
import type { Steel } from '../../steel/records';
import { marked } from '../../steel/sample/byHand';
import type { Revision, RevisionLine } from '../records';

type Row = Omit<RevisionLine, 'id' | 'unit' | 'created_at' | 'created_by'> & { of: string };

type Sample = Omit<Revision, 'id' | 'created_by' | 'rev_date' | 'lines'> & { ago: number; lines: Row[] };

const SAMPLE: Sample[] = [
  {
    rev_label: 'Index C',
    description: 'Bühnen Achse 13–16, Auflager',
    client_ref: '',
    status: 'taslak',
    ago: 2,
    lines: [{ of: 'BT-7', kind: 'change', text: 'Stirnplatte 25 statt 20 mm', reset: [], extra_hours: 0, delta: 47.1 }],
  },
  {
    rev_label: 'Index B',
    description: 'Kopfplatten und Torrahmen',
    client_ref: 'Mail Dr. Sailer, Prüfbericht Nr. 4',
    status: 'onaylandi',
    ago: 22,
    lines: [
      {
        of: 'ST-8',
        kind: 'change',
        text: 'Kopfplatte: vier Bohrungen Ø 26 statt zwei',
        note: 'Auf der Baustelle gebohrt, Schablone von Jonas.',
        disposition: 'uyarla',
        reset: ['rot'],
        extra_hours: 6,
        delta: -1.6,
        nachtrag_ref: 'NT-03',
      },
      {
        of: 'ST-8/813',
        kind: 'remove',
        text: 'Torrahmen schließt an den Wandriegel an, Anschlussblech entfällt',
        disposition: 'hurda',
        reset: [],
        extra_hours: 1.5,
        delta: -18.08,
        nachtrag_ref: 'NT-03',
      },
      { of: 'WR-20', kind: 'remove', text: 'Öffnung für Tor 4', reset: [], extra_hours: 0, delta: -705 },
      {
        of: 'TR-4',
        kind: 'add',
        text: 'Torrahmen für Tor 4',
        reset: [],
        extra_hours: 22,
        delta: 812,
        nachtrag_ref: 'NT-04',
      },
    ],
  },
  { rev_label: 'Index A', description: '', client_ref: 'Freigabe Statik', status: 'onaylandi', ago: 96, lines: [] },
];

const MARKUS = 'Markus Brandstätter';

/** The latest first. */
export function customerRevisions(steel: Steel): Revision[] {
  const parts = marked(steel);
  return SAMPLE.map(({ ago, lines, ...revision }, i) => {
    const rev_date = workday(today(), -ago);
    const id = SAMPLE.length - i;
    const isOver = revision.status === 'onaylandi';
    return {
      ...revision,
      id,
      rev_date,
      created_by: MARKUS,
      lines: lines.flatMap(({ of, ...line }, k): RevisionLine[] => {
        const part = parts.get(of);
        if (!part) return [];
        const when = { created_at: `${rev_date} 09:40`, applied_at: isOver ? `${workday(rev_date, 3)} 11:15` : null };
        return [
          {
            ...line,
            ...when,
            id: 10 * id + k,
            unit: `${'code' in part ? 'group' : 'pos'}:${part.id}`,
            created_by: MARKUS,
          },
        ];
      }),
    };
  });
}
