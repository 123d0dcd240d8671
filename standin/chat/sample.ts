import { today, workday } from '../days';
import { HALL, PLAIN } from '../sample/projects';
import type { Message } from './records';

const [SELIN, MARKUS, EMRE, AYSE, MEHMET, JONAS, FRIEDERIKE, OKAN, INGRID] = [1, 2, 3, 5, 6, 7, 10, 11, 12];

/** Days count back from today; `about` is that of the event. */
type More = Pick<Message, 'photo' | 'sound' | 'file'> & { about?: number };
type Line = [daysAgo: number, time: string, user: number, body: string, more?: More];

/** The last one that everybody has read. */
export const READ = 120;

const LINES: [pid: number, firstId: number, lines: Line[]][] = [
  [
    PLAIN,
    41,
    [
      [12, '10:20', SELIN, 'Dachneigung ist jetzt 3°, Pläne liegen unter Dateien.'],
      [4, '08:05', SELIN, '', { photo: 'no-9001' }],
    ],
  ],
  [
    12,
    61,
    [
      [7, '09:14', OKAN, 'Makas profilleri cuma günü geliyor.'],
      [7, '09:31', MARKUS, 'Passt. Wer nimmt an?'],
      [7, '09:40', JONAS, 'Ich bin ab 7 Uhr da.'],
    ],
  ],
  [
    HALL,
    101,
    [
      [9, '07:12', MARKUS, 'Guten Morgen zusammen. Der Kran kommt heute erst um 9 Uhr.'],
      [9, '07:15', EMRE, 'Tamam, o zamana kadar akslardaki ankrajları temizliyoruz.'],
      [9, '11:48', MEHMET, '', { photo: 'fo-9002' }],
      [9, '12:02', MEHMET, '', { sound: { sec: 14 } }],
      [9, '12:30', INGRID, 'Danke, so passt der Verguss. Bitte noch ein Foto von ST-9.'],
      [8, '15:05', MEHMET, 'ST-9', { photo: 'fo-9003' }],
      [6, '08:21', OKAN, 'M20 cıvatalar depoda, 400 adet. Kalanı perşembe.', { about: 7 }],
      [6, '08:40', JONAS, 'Achse C ist gestrichen, wir können morgen laden.'],
      [6, '08:41', JONAS, '', { photo: 'pr-9004' }],
      [6, '09:03', FRIEDERIKE, 'Der Bauherr möchte am Freitag um 10 Uhr über die Baustelle gehen.'],
      [5, '13:17', AYSE, 'Yarın rüzgâr 45 km/s bekleniyor. Vinçle kaldırma öğlene kadar bitmeli.'],
      [5, '13:20', EMRE, 'Anlaşıldı.'],
      [4, '16:44', EMRE, 'Dün C aksında iki kolon şakülden kaçıktı, bugün düzelttik.', { about: 5 }],
      [4, '16:45', EMRE, '', { photo: 'ho-9005' }],
      [3, '07:58', MARKUS, 'Neuer Stand für die Kranstellung, bitte nur noch diesen verwenden.', { file: 1 }],
      [3, '08:10', EMRE, 'Aldım, ekibe gösteriyorum.'],
      [2, '10:33', INGRID, 'Die Schrauben an Knoten 14 sind geprüft, alles in Ordnung.', { photo: 'jo-9006' }],
      [2, '14:02', OKAN, 'Satın almada bekleyen talep kalmadı.'],
      [2, '15:36', MEHMET, 'Merdiven korkulukları takıldı.', { photo: 'st-9007' }],
      [1, '07:41', EMRE, '', { sound: { sec: 23 } }],
      [1, '11:05', JONAS, 'Die Riegel für Achse D gehen heute um 14 Uhr auf den Lkw.'],
      [1, '11:06', JONAS, '', { photo: 'lo-9008' }],
      [1, '13:52', FRIEDERIKE, 'Sehr gut. Wer nimmt morgen früh an?'],
      [1, '14:10', JONAS, 'Emre weiß Bescheid, Lieferschein liegt bei.'],
    ],
  ],
];

const dayBefore = (days: number) => workday(today(), -days);

/** The oldest first. */
export const sampleMessages = (pid: number): Message[] =>
  LINES.filter(([project]) => project === pid).flatMap(([, firstId, lines]) =>
    lines.map(([days, time, user, body, { about, ...more } = {}], i) => ({
      id: firstId + i,
      user,
      body,
      at: `${dayBefore(days)} ${time}:00`,
      ...more,
      day: about ? dayBefore(about) : '',
    })),
  );
