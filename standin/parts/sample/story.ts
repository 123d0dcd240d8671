import type { FieldReport, PartArea } from '@/features/parts/part/records';
import { today, workday } from '../../days';
import { tokenOf } from '../../quality/photos';
import type { Inspection } from '../../quality/records';
import type { Stage } from '../../quality/stages';
import type { Steel } from '../../steel/records';
import type { Note } from '../records';

/** Four columns on site, one of them out of plumb: the part of the sample that most has happened to. */
const MARK = 'ST-8';

export const storyKey = ({ groups }: Steel) => `group:${groups.find(({ code }) => code === MARK)?.id}`;

const at = (ago: number, time: string) => `${workday(today(), -ago)} ${time}`;

const MARKUS = 'Markus Brandstätter';
const EMRE = 'Emre Çağlayan';
const PETRA = 'Petra Schönfelder';

type Row = [
  ago: number,
  time: string,
  area: PartArea,
  check: '' | 'ok' | 'nok',
  by: string,
  body: string,
  photos?: string[],
];

const NOTES: Row[] = [
  [
    21,
    '08:15',
    'general',
    '',
    MARKUS,
    'Kopfplatte nach Index B: vier Bohrungen statt zwei. Zeichnung liegt bei den Dateien.',
  ],
  [
    31,
    '14:20',
    'site',
    '',
    EMRE,
    'Aks 9–12 ankrajları beton yüzünden bekliyor, kolonlar sahada ahşap takoz üstünde duruyor.',
    ['tr-9001'],
  ],
  [
    2,
    '10:05',
    'site',
    'nok',
    EMRE,
    '2. kolon 12 mm eğik, ankraj somunu sıkılmıyor. Ölçüm fotoğrafta.',
    ['fo-9002', 'fr-9003'],
  ],
  [
    2,
    '11:40',
    'quality',
    'nok',
    PETRA,
    'Lotabweichung Stütze 2: 12 mm auf 8,4 m, zulässig sind 8 mm. Vor dem Vergießen richten.',
    ['fo-9004'],
  ],
  [1, '09:30', 'site', 'ok', EMRE, '2. kolonun somunu değişti, şakülüne alındı. Ölçüm bekliyor.', ['jo-9005']],
  [1, '16:10', 'general', '', MARKUS, 'Vermesser kommt morgen früh um sieben, bis dahin nichts vergießen.'],
];

export const storyNotes = (steel: Steel): Omit<Note, 'id'>[] =>
  NOTES.map(([ago, time, area, check_result, created_by, body, photos = []]) => ({
    unit: storyKey(steel),
    area,
    check_result,
    body,
    photos,
    created_at: at(ago, time),
    created_by,
  }));

/** Found out of plumb, and to be measured once more before the feet are grouted: yesterday, in fact. */
export function storyChecks(steel: Steel, before: number, stages: Stage[]): Inspection[] {
  const common = {
    type: 'quality',
    area: 'site',
    stage_key: 'plumb',
    stage: stages.find(({ key }) => key === 'plumb'),
    target_kind: 'group',
    target_id: storyKey(steel).replace('group:', ''),
    target_label: MARK,
    assigned_by: MARKUS,
    assigned_to: 4,
    assigned_to_name: PETRA,
    instructions: 'Vor dem Vergießen der Fußplatten messen, alle vier Stützen.',
  } as const;
  const [failed, again] = [before + 1, before + 2];
  return [
    {
      ...common,
      id: failed,
      seq: failed,
      status: 'failed',
      created_at: at(4, '09:10'),
      due_on: workday(today(), -2),
      done_at: at(2, '11:35'),
      done_by: PETRA,
      result_note: '12 mm aus dem Lot, zulässig sind 8 mm',
      failure_type: 'assembly',
      responsible: EMRE,
      checklist: [],
      photos: ['fo-9009', 'fr-9010'].map(tokenOf),
    },
    {
      ...common,
      id: again,
      seq: again,
      status: 'open',
      created_at: at(2, '11:50'),
      due_on: workday(today(), -1),
      reinspect_of: failed,
      checklist: [],
      photos: [],
    },
  ];
}

type Defect = Pick<FieldReport, 'body' | 'created_by' | 'done_by' | 'done_note'> & {
  category: string;
  ago: number;
  photos?: string[];
  /** Working days ago; open without it. */
  done?: number;
};

const DEFECTS: Defect[] = [
  {
    category: 'coating',
    ago: 30,
    created_by: EMRE,
    body: 'Boşaltırken halat boyayı sıyırmış, 40 cm, iki yerde.',
    photos: ['pr-9006'],
    done: 24,
    done_by: 'Mehmet Işık',
    done_note: 'Rötuş yapıldı, kalınlık ölçüldü.',
  },
  {
    category: 'missing',
    ago: 3,
    created_by: EMRE,
    body: 'M24×90 cıvatalardan 6 adet eksik, kutuda M20 var.',
    photos: ['pl-9007', 'no-9008'],
  },
  { category: 'damage', ago: 1, created_by: 'Mehmet Işık', body: 'Erdungslasche an Stütze 4 verbogen.' },
];

export const storyDefects = () =>
  DEFECTS.map(({ ago, done, photos = [], ...defect }) => ({
    ...defect,
    kind: 'defect',
    status: done ? 'done' : 'open',
    photos: photos.map(id => ({ id })),
    created_at: at(ago, '13:25'),
    done_at: done ? at(done, '15:50') : null,
  }));
