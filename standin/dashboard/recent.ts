import type { RecentEvents, RecentItem } from '../../src/features/dashboard/records';
import { photosOf } from '../photoBrowser/photos';
import { HALL } from '../sample/projects';
import { nextLoad } from '../shipping/delivery';
import type { Account, State } from '../state';
import { today, workday } from '../steel/days';
import { speech, type Words } from '../words';

type Event = Pick<RecentItem, 'kind' | 'area' | 'state' | 'date_only'> & {
  title: Words;
  /** `{load}` is the delivery on its way; without one the event is left out. */
  sub: Words;
  /** Working days ago. */
  ago: number;
  time: string;
  /** `{pid}` is the project's id. */
  page: string;
  /** What its photos show, by the letters of the photo browser. */
  scenes?: string[];
};

const EVENTS: Event[] = [
  {
    kind: 'daily',
    area: 'site',
    title: ['Günlük kayıt, şantiye', 'Tageserfassung Baustelle', 'Daily log, site'],
    sub: [
      '4 kişi, 34 saat · Aks 9–12 kiriş montajı',
      '4 Leute, 34 Stunden · Riegel Achse 9–12 montiert',
      '4 people, 34 hours · beams on axis 9–12',
    ],
    ago: 1,
    time: '16:50',
    page: '/daily_work.php?pid={pid}&area=site',
    scenes: ['ho', 'jo', 'fr'],
  },
  {
    kind: 'insp',
    area: 'shop',
    state: 'nok',
    title: ['Kaynak dikişi ST-5: ret', 'Schweißnähte ST-5: beanstandet', 'Welds ST-5: rejected'],
    sub: [
      'Petra Schönfelder · Dikişte gözenek',
      'Petra Schönfelder · Poren in der Naht, nachschweißen',
      'Petra Schönfelder · porosity, to be rewelded',
    ],
    ago: 1,
    time: '15:20',
    page: '/inspections.php?pid={pid}',
    scenes: ['se'],
  },
  {
    kind: 'ship',
    title: ['Sevkiyat yola çıktı', 'Lieferung unterwegs', 'Delivery on its way'],
    sub: ['{load}', '{load}', '{load}'],
    ago: 1,
    time: '13:05',
    page: '/sevkiyat.php?pid={pid}',
  },
  {
    kind: 'delivery',
    title: ['Malzeme geldi: HEA 200', 'Material eingegangen: HEA 200', 'Material received: HEA 200'],
    sub: [
      '21,6 t · Stahlhandel Oberpfalz GmbH',
      '21,6 t · Stahlhandel Oberpfalz GmbH',
      '21.6 t · Stahlhandel Oberpfalz GmbH',
    ],
    ago: 2,
    time: '',
    date_only: true,
    page: '/gelen_malzemeler.php?pid={pid}',
  },
  {
    kind: 'comment',
    area: 'shop',
    title: ['Not: TR-8', 'Notiz zu TR-8', 'Note on TR-8'],
    sub: [
      'Jonas Reuter: Montaj delikleri sonradan açılacak',
      'Jonas Reuter: Montagelöcher erst nach dem Verzinken bohren, Schablone liegt im Büro',
      'Jonas Reuter: drill the erection holes after galvanising',
    ],
    ago: 3,
    time: '10:42',
    page: '/project.php?id={pid}&tab=liste',
  },
  {
    kind: 'insp',
    area: 'site',
    state: 'ok',
    title: ['Cıvata sıkma momenti, aks 1–4', 'Anziehmomente, Achse 1–4: in Ordnung', 'Bolt torque, axis 1–4: passed'],
    sub: ['Ingrid Löwenstein', 'Ingrid Löwenstein', 'Ingrid Löwenstein'],
    ago: 4,
    time: '09:15',
    page: '/inspections.php?pid={pid}',
  },
];

const picture = (pid: number, key: string, size: string) =>
  `/api/app_modules.php?a=img&pid=${pid}&t=${key.slice(0, 2)}&id=${key.slice(3)}&size=${size}`;

/** What people have recorded in the last two weeks. */
export function recentOf(state: State, user: Account, pid: number): RecentEvents {
  const words = speech(user.lang);
  const { say } = words;
  const load = nextLoad(state.steel(pid), words);
  const events = EVENTS.filter(({ sub }) => pid === HALL && (load || !sub.includes('{load}')));
  const { rows, units } = photosOf(state, pid);
  const since = workday(today(), -10);
  const taken = rows.filter(({ s, u, at }) => s === 'part' && u && at >= since);
  // One of each part.
  const parts = [...new Map(taken.map(photo => [photo.u, photo])).values()];
  return {
    days: 14,
    items: events.map(({ title, sub, ago, time, page, scenes = [], ...event }) => {
      const day = workday(today(), -ago);
      return {
        ...event,
        title: say(...title),
        sub: say(...sub).replace('{load}', load),
        day,
        at: `${day} ${time}`.trim(),
        href: page.replace('{pid}', String(pid)),
        photos: scenes.map((scene, i) => {
          const key = `${scene}-${i + 1}`;
          return { thumb: picture(pid, key, 'thumb'), full: picture(pid, key, 'full') };
        }),
      };
    }),
    photos: parts.slice(0, 8).map(({ k, u = '', at }) => ({
      thumb: picture(pid, k, 'thumb'),
      label: units[u]?.code,
      at,
      href: `/part.php?pid=${pid}&kind=${u.replace(':', '&id=')}`,
    })),
  };
}
