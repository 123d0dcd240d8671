import { addDays, mondayOf, today, workday } from '../days';
import { HALL } from '../sample/projects';
import type { Entry, Note } from './records';

const EMRE = 'Emre Çağlayan';

type Row = Partial<Note> & Pick<Note, 'kind' | 'at' | 'body' | 'src'>;

/** By working days from today. */
const ROWS: [ago: number, notes: Row[], more?: Partial<Omit<Entry, 'notes'>>][] = [
  [
    8,
    [
      {
        kind: 'n',
        at: '07:30',
        ev: true,
        src: 'tr',
        body: 'Vinç yeri hâlâ dolu: müşterinin malzemesi duruyor. Vinç 09:15’e kadar bekledi.',
        tr: { de: 'Die Kranstellfläche ist noch mit Material des Bauherrn belegt. Der Kran wartete bis 09:15 Uhr.' },
      },
    ],
  ],
  [
    3,
    [
      {
        kind: 'a',
        at: '16:20',
        src: 'de',
        body: 'Wind über 12 m/s, Kran stand ab 14 Uhr. Weiter mit dem Verschrauben.',
        tr: {},
      },
      { kind: 'n', at: '11:05', src: 'tr', body: 'Eksik irsaliye yarın gelecek.', internal: true, tr: {} },
    ],
    {
      slots: [
        { t: '07:00', s: 'cloudy', c: 6, w: 24, p: 0 },
        { t: '12:00', s: 'storm', c: 8, w: 52, p: 1.2 },
        { t: '16:00', s: 'rain', c: 7, w: 41, p: 3.5 },
      ],
      extra: [{ n: 'Kranverleih Donau GmbH', c: 2 }],
    },
  ],
  [2, [{ kind: 'n', at: '15:40', src: 'tr', body: 'Aks 9’a kadar kolonlar dikildi, hizalama yarın.', tr: {} }]],
];

export function sampleEntries(pid: number): Record<string, Entry> {
  if (pid !== HALL) return {};
  let id = 1;
  return Object.fromEntries(
    ROWS.map(([ago, notes, more]) => {
      const date = workday(today(), -ago);
      const full = notes.map((note): Note => ({ id: id++, by: EMRE, wrote: `${date} 16:30`, tr: {}, ...note }));
      // Each stand-in changes its own.
      return [date, structuredClone({ extra: [], work_print: true, ...more, notes: full })];
    }),
  );
}

/** Of the weeks before the current one: most were sent, one waits, and the oldest was written before there was a diary. */
export const sampleReports = (pid: number) =>
  pid !== HALL
    ? []
    : [1, 2, 4, 6].map((ago, i) => {
        const monday = addDays(mondayOf(today()), -7 * ago);
        return {
          id: 40 - i,
          monday,
          status: i ? 'sent' : 'draft',
          legacy: ago === 6,
          at: `${addDays(monday, 5)} 09:10`,
        };
      });
