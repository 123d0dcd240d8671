import { addDays, today } from '../days';
import { HALL } from '../sample/projects';
import type { Task } from './records';

const [MARKUS, EMRE, JONAS, OKAN] = [2, 3, 7, 11];

const FIRST = 112;

type Row = [who: number, title: string, due: number, status?: Task['status']];

/** `due` counts days from today. */
const ROWS: Row[] = [
  [MARKUS, 'Montagefolge mit dem Kranverleih abstimmen', -3],
  [MARKUS, 'Schraubenliste freigeben', -1, 'prog'],
  [MARKUS, 'Ankermaße nachmessen', 0],
  [MARKUS, 'Geländerdetail zur Freigabe an den Bauherrn schicken', 2],
  [MARKUS, 'Angebot für die Brandschutzbeschichtung einholen', 4],
  [MARKUS, 'Wochenbesprechung vorbereiten', 5],
  [EMRE, 'Vinç için zemin raporunu iste', -4, 'prog'],
  [EMRE, 'Kuzey cephesindeki emniyet hatlarını kontrol ettir', -2],
  [EMRE, 'Gece çalışması izni için belediyeye yaz', 6],
  [JONAS, 'Schweißplan für die Kranbahn ergänzen', 3],
  [OKAN, 'Dübel siparişinin termin onayını al', 1],
  [MARKUS, 'Lagerfläche an der Südseite mit dem Bauherrn klären', -9, 'done'],
];

/** What some of them have beside their title. */
const MORE: Record<number, Partial<Task>> = {
  0: {
    desc: 'Der Kran steht nur bis Freitag. Reihenfolge der Binder mit dem Verleih klären, bevor der Prüfstatiker kommt.',
    subs: [
      ['Kranstandort auf dem Lageplan eintragen', true],
      ['Traglasten für die Binder prüfen', false],
    ],
    hist: [
      { t: 'Aufgabe angelegt', at: `${addDays(today(), -10)} 10:05`, by: 'Markus Brandstätter' },
      {
        t: 'Verschoben: Verleih hat nicht zurückgerufen',
        at: `${addDays(today(), -5)} 16:40`,
        by: 'Markus Brandstätter',
        k: 'warn',
      },
    ],
    table: [
      ['Binder', 'Gewicht'],
      ['B-1', '2,4 t'],
      ['B-2', '2,7 t'],
    ],
  },
  6: { risk: 1 },
};

export const sampleTasks = (): Task[] =>
  ROWS.map(([who, title, due, status = 'open'], i) => ({
    id: String(FIRST + i),
    no: `A-${FIRST + i}`,
    pid: HALL,
    title,
    desc: '',
    who,
    status,
    due: addDays(today(), due),
    done_at: status === 'done' ? `${addDays(today(), -8)} 16:20` : undefined,
    // Most come from the last weekly meeting.
    meeting_id: i % 5 ? 4 : 0,
    topic: ['tech', 'site', 'buy', 'client'][i % 4] ?? '',
    post: due < -2 ? 1 : 0,
    ...MORE[i],
    created_by: 'Markus Brandstätter',
    created_at: `${addDays(today(), -10)} 10:05`,
  }));
