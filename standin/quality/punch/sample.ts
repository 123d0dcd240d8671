import type { PunchItem } from '@/features/quality/punch/records';

type Known = Partial<Omit<PunchItem, 'photos'>> & {
  descr: string;
  /** In working days from today. */
  due?: number;
  since: number;
  /** The mark of the part that it is about. */
  part?: string;
  photos?: string[];
};

const HALL_POINTS: Known[] = [
  {
    since: -21,
    due: -4,
    cat: 'A',
    trade: 'coating',
    location: 'Achse 4/C, +6,20',
    part: 'ST-6',
    responsible: 'Emre Çağlayan',
    responsible_id: 3,
    descr: 'Montagestöße nachbeschichten: Grund- und Deckschicht fehlen an allen Schraubenköpfen.',
    photos: ['se-4', 'se-5'],
  },
  {
    since: -21,
    due: -2,
    cat: 'A',
    trade: 'site',
    location: 'Achse 1–3/A',
    responsible: 'Emre Çağlayan',
    responsible_id: 3,
    descr: 'Unterguss der Fußplatten ergänzen, an zwei Stützen nur zur Hälfte gefüllt.',
    photos: ['se-8'],
  },
  {
    since: -18,
    due: 3,
    cat: 'A',
    trade: 'site',
    location: 'Treppenturm Nord, 2. Podest',
    responsible: 'Geländerbau Niederbayern Hinterholzer & Söhne GmbH',
    descr:
      'Geländerpfosten sitzt 12 mm aus der Flucht; Kopfplatte lösen, ausrichten und mit neuen Schrauben M16×45 wieder festziehen. Danach den Handlauf prüfen, er klemmt am Übergang zum dritten Podest.',
    photos: ['se-12'],
  },
  {
    since: -18,
    due: 5,
    trade: 'site',
    location: 'Achse 9–12',
    descr: 'Transportösen an den Riegeln abbrennen und beschleifen.',
  },
  {
    since: -15,
    due: 6,
    trade: 'coating',
    location: 'Fassade Ost',
    part: 'FR-2',
    responsible: 'Emre Çağlayan',
    responsible_id: 3,
    descr: 'Halat izleri: boya rötuşu, yaklaşık 40 cm.',
  },
  {
    since: -14,
    due: 8,
    cat: 'A',
    trade: 'material',
    location: 'Achse 6/B',
    descr: 'M24×90 cıvata, 6 adet eksik; geçici olarak M24×100 takıldı.',
    responsible: 'Okan Şimşek',
    responsible_id: 11,
  },
  {
    since: -12,
    due: 10,
    trade: 'shop',
    descr: 'Ersatz für zwei verbogene Konsolen fertigen.',
    responsible: 'Jonas Reuter',
    responsible_id: 7,
  },
  { since: -12, trade: 'site', location: 'Dach', descr: 'Erdungslaschen an den Binderauflagern anschließen.' },
  {
    since: -9,
    due: 10,
    trade: 'other',
    descr: 'Prüfbuch der Krananlage an den Bauherrn übergeben.',
    responsible: 'Markus Brandstätter',
    responsible_id: 2,
  },
  {
    since: -9,
    due: 12,
    trade: 'site',
    location: 'Achse 12',
    descr: 'Kontramuttern der Zugstangen nachziehen und markieren.',
  },
  {
    since: -7,
    due: 12,
    trade: 'coating',
    location: 'Achse 2/D',
    descr: 'Brandschutzbeschichtung R30 am Stützenfuß ausbessern.',
  },
  {
    since: -5,
    due: 15,
    descr: 'Kabelpritsche kollidiert mit Verband, mit dem Elektriker klären.',
    responsible: 'Elektro Maier',
  },
  { since: -3, due: 15, trade: 'site', location: 'Tor 3', descr: 'Anfahrschutz setzen.' },
  { since: -2, descr: 'Baustelle räumen, Restmaterial zurück nach Regensburg.', legacy: true },
  {
    since: -25,
    done: true,
    trade: 'site',
    location: 'Achse 5/A',
    responsible: 'Emre Çağlayan',
    responsible_id: 3,
    descr: 'Zwei HV-Schrauben fehlen in der Kopfplatte.',
    done_note:
      'Schrauben M24 10.9 eingesetzt und mit 710 Nm angezogen; Anzugsprotokoll liegt im Ordner „Montage“, Blatt 14. Die Nachbarverbindungen sind mitgeprüft, dort war alles in Ordnung.',
  },
  { since: -24, done: true, trade: 'coating', descr: 'Rost an der Laufplatte entfernen.', done_note: '' },
];

const BRIDGE_POINTS: Known[] = [
  { since: -60, due: 30, trade: 'coating', location: 'Widerlager Süd', descr: 'Deckanstrich im Frühjahr ausbessern.' },
  {
    since: -60,
    due: 60,
    trade: 'other',
    descr: 'Wartungsanleitung der Lager nachreichen.',
    responsible: 'Selin Aydın',
    responsible_id: 1,
  },
  { since: -70, done: true, cat: 'A', trade: 'site', location: 'Feld 2', descr: 'Geländerfüllung klappert.' },
];

// Entered without much care: no category, no trade, and twice the same words.
const PLAIN_POINTS: Known[] = [
  { since: -4, cat: null, descr: 'anstrich' },
  { since: -4, cat: null, descr: 'anstrich' },
  {
    since: -1,
    cat: null,
    trade: '',
    location: '',
    responsible: null,
    responsible_id: null,
    deadline: null,
    descr: 'Siehe Mail vom Montag',
  },
];

export const POINTS: Record<number, Known[]> = { 7: HALL_POINTS, 3: BRIDGE_POINTS, 15: PLAIN_POINTS };
