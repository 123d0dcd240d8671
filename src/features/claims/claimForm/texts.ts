/*
 * Holds the wording of the form and of the printed document, and makes a lookup function from each
 * table. A lookup takes two steps: the language picks a column once, then each key picks its
 * phrase in that column. Both tables share this path and differ only in the language they fall
 * back to.
 */
import type { Lang } from '@/core/texts';

/**
 * The order of the three texts must match COLUMNS, because they are found by their place. The
 * tuple makes a missing translation a type error, but two texts in the wrong order would compile
 * and show up in the wrong language.
 */
type Table = Record<string, readonly [de: string, tr: string, en: string]>;

/** The form speaks the language of its document, not that of the phone. */
const FORM = {
  title: ['Nachtrag', 'Nachtrag', 'Claim'],
  register: ['Alle Nachträge', 'Bütün ek işler', 'All change orders'],
  project: ['Projekt', 'Proje', 'Project'],
  currency: ['Währung', 'Para birimi', 'Currency'],
  language: ['Sprache', 'Dil', 'Language'],
  step1: ['Lohnsätze', 'İşçi ücretleri', 'Labour rates'],
  step2: ['Nachtrag ausfüllen', 'Nachtrag formu', 'Fill claim'],
  rates: ['Stundensätze', 'Saat ücretleri', 'Hourly rates'],
  ratesSave: ['Sätze speichern', 'Ücretleri kaydet', 'Save rates'],
  ratesHint: [
    'Position/Rolle und Stundensätze festlegen. Projektrollen kommen automatisch; Sätze eintragen und speichern.',
    'Pozisyon / rol ve saatlik ücretleri tanımlayın. Projedeki personel rolleri otomatik gelir; ücretleri girip kaydedin.',
    'Define position/role and hourly rates. Project roles appear automatically; enter rates and save.',
  ],
  ratesProject: [
    'Stundensätze aus der Projekteinrichtung übernommen (Baustelle {r} €/Std.). Nur für abweichende Sätze ändern — sonst direkt weiter zum Nachtrag.',
    'Saat ücretleri proje kurulumundan geldi (şantiye {r} €/saat). Yalnız farklı ücret gerekiyorsa değiştirin — gerekmiyorsa doğrudan Nachtrag formuna geçin.',
    'Hourly rates taken from the project setup (site {r} €/h). Change only if this claim needs different rates — otherwise go straight to the claim form.',
  ],
  position: ['Position', 'Pozisyon', 'Position'],
  positionHint: ['z. B. Monteur', 'Örn. montajcı', 'e.g. fitter'],
  rate: ['Stundensatz', 'Saat ücreti', 'Hourly rate'],
  perHour: ['€/Std.', '€/saat', '€/h'],
  addPosition: ['Position hinzufügen', 'Pozisyon ekle', 'Add position'],
  next: ['Weiter zum Nachtrag', 'Nachtrag formuna geç', 'On to the claim'],
  info: ['Angaben', 'Bilgiler', 'Details'],
  customer: ['Kunde', 'Müşteri', 'Client'],
  projectNo: ['Projektnummer', 'Proje no', 'Project number'],
  contractNo: ['Vertrags- oder Bestellnummer', 'Sözleşme ya da sipariş no', 'Contract or order number'],
  optional: ['falls vorhanden', 'varsa', 'if there is one'],
  claimNo: ['Nachtragsnummer', 'Nachtrag no', 'Claim number'],
  date: ['Datum', 'Tarih', 'Date'],
  type: ['Art', 'Tür', 'Type'],
  extraWork: ['Zusatzarbeit', 'Ek iş', 'Additional work'],
  waiting: ['Wartezeit', 'Bekleme', 'Waiting'],
  impact: ['Termineinfluss', 'Bitiş tarihine etkisi', 'Schedule impact'],
  no: ['Nein', 'Yok', 'No'],
  yes: ['Ja', 'Var', 'Yes'],
  start: ['Von', 'Başlangıç', 'From'],
  end: ['Bis', 'Bitiş', 'Until'],
  hourUnit: ['Std.', 'sa', 'h'],
  minuteUnit: ['Min.', 'dk', 'min'],
  duration: ['Dauer', 'Süre', 'Duration'],
  description: ['Beschreibung', 'Açıklama', 'Description'],
  descriptionHint: [
    'Was wurde zusätzlich getan, oder worauf wurde gewartet?',
    'Hangi ek iş yapıldı ya da ne beklendi?',
    'What additional work was done, or what was the crew waiting for?',
  ],
  labour: ['Arbeitszeit', 'İşçilik', 'Labour'],
  fromTeam: ['Aus dem Team', 'Ekipten ekle', 'From the team'],
  name: ['Name', 'Ad', 'Name'],
  nameHint: ['Vor- und Nachname', 'Ad soyad', 'First and last name'],
  choose: ['— wählen —', '— seçin —', '— select —'],
  custom: ['+ Andere (manuell)', '+ Diğer (elle)', '+ Other (manual)'],
  hours: ['Stunden', 'Saat', 'Hours'],
  amount: ['Betrag', 'Tutar', 'Amount'],
  addWorker: ['Person hinzufügen', 'Kişi ekle', 'Add person'],
  material: ['Material', 'Malzeme', 'Material'],
  materialName: ['Bezeichnung', 'Malzeme', 'Item'],
  materialHint: ['z. B. Autokran', 'Örn. mobil vinç', 'e.g. mobile crane'],
  quantity: ['Menge', 'Miktar', 'Quantity'],
  unitPrice: ['Einzelpreis', 'Birim fiyat', 'Unit price'],
  addMaterial: ['Material hinzufügen', 'Malzeme ekle', 'Add material'],
  total: ['Summe', 'Toplam', 'Total'],
  signature: ['Fotos und Unterschrift', 'Fotoğraflar ve imza', 'Photos and signature'],
  preparer: ['Erstellt von', 'Hazırlayan', 'Prepared by'],
  preparerPosition: ['Funktion', 'Görevi', 'Position'],
  preparerHint: ['z. B. Bauleiter', 'Örn. şantiye şefi', 'e.g. site manager'],
  photos: ['Fotos (max 8)', 'Fotoğraflar (en çok 8)', 'Photos (max 8)'],
  back: ['Zurück zu den Sätzen', 'Ücretlere dön', 'Back to the rates'],
  print: ['Drucken / PDF', 'Yazdır / PDF', 'Print / PDF'],
  save: ['Speichern', 'Kaydet', 'Save'],
  saved: ['Gespeichert', 'Kaydedildi', 'Saved'],
  ratesSaved: ['Sätze gespeichert', 'Ücretler kaydedildi', 'Rates saved'],
  saveError: ['Konnte nicht gespeichert werden: ', 'Kaydedilemedi: ', 'Could not save: '],
  noProject: ['Bitte zuerst Projekt wählen', 'Önce bir proje seçin.', 'Select a project first'],
} satisfies Table;

/**
 * Kept apart from FORM because the same key can read differently: signature is 'Unterschrift' here
 * but 'Fotos und Unterschrift' there, and the Turkish yes is 'Evet' here but 'Var' there. The
 * texts are plain, since buildFullHTML escapes them. With satisfies the keys stay known by name,
 * so a misspelt one doesn't compile.
 */
const PAPER = {
  title: ['NACHTRAG', 'NACHTRAG', 'NACHTRAG'],
  customer: ['Kunde', 'Müşteri', 'Client'],
  project: ['Projekt', 'Proje', 'Project'],
  projectNo: ['Projekt-Nr.', 'Proje No', 'Project No.'],
  contractNo: ['Vertrag / PO-Nr.', 'Sözleşme / PO No', 'Contract / PO No.'],
  claimNo: ['Nachtrag-Nr.', 'Nachtrag No', 'Variation No.'],
  date: ['Nachtrag-Datum', 'Nachtrag tarihi', 'Variation Date'],
  claimType: ['Art des Nachtrags', 'Nachtrag türü', 'Type'],
  terminEffect: ['Einfluss auf das Enddatum?', 'Bitiş tarihine etkisi var mı?', 'Impact on end date?'],
  extraWork: ['Zusatzarbeit', 'Ek iş', 'Additional work'],
  waitingTime: ['Wartezeit', 'Bekleme', 'Waiting time'],
  yes: ['Ja', 'Evet', 'Yes'],
  no: ['Nein', 'Hayır', 'No'],
  description: ['Detaillierte Beschreibung', 'Detaylı açıklama', 'Detailed Description'],
  calcDetail: ['Berechnungsdetails', 'Hesap ayrıntıları', 'Calculation Details'],
  addInfo: ['Zusätzliche Informationen', 'Ek bilgiler', 'Additional Information'],
  waitingDuration: ['Wartezeit', 'Bekleme süresi', 'Waiting time'],
  photos: ['Foto-Dokumentation', 'Fotoğraf belgeleri', 'Photo Documentation'],
  name: ['Name', 'İsim', 'Name'],
  position: ['Position', 'Pozisyon', 'Position'],
  qty: ['Menge', 'Miktar', 'Qty'],
  unit: ['Satz', 'Birim fiyat', 'Rate'],
  amount: ['Gesamt', 'Tutar', 'Total'],
  total: ['Gesamter Nachtragsbetrag', 'Toplam Nachtrag tutarı', 'Total Variation Amount'],
  preparedBy: ['Vorbereitet durch (Auftragnehmer)', 'Hazırlayan (yüklenici)', 'Prepared by (Contractor)'],
  approval: ['Genehmigung (Kunde)', 'Onay (müşteri)', 'Approval (Client)'],
  signature: ['Unterschrift', 'İmza', 'Signature'],
  noEntry: ['Keine Einträge', 'Kayıt yok', 'No entries'],
  photo: ['Foto', 'Fotoğraf', 'Photo'],
} satisfies Table;

/**
 * The place in this list is the place in each tuple: 'tr' is 1, so it reads the second text. Typed
 * as plain strings so that indexOf takes whatever language a claim has stored, while satisfies
 * still checks that each entry is a Lang.
 */
const COLUMNS: string[] = ['de', 'tr', 'en'] satisfies Lang[];

/**
 * T keeps the keys of the table handed in, so the form's function doesn't accept a key that only
 * the paper has. The fallback has to be in COLUMNS, or its own column wouldn't be found either.
 */
const reads =
  <T extends Table>(table: T, otherwise: Lang) =>
  (lang: string) => {
    // The match is exact: 'EN' or 'de-DE' gives -1 and is treated as unknown, like an empty
    // language.
    const known = COLUMNS.indexOf(lang);
    // Compared with 0 because German is column 0, which a plain truth test would take for missing.
    // For 'fr' known is -1, so the form reads column 1 and the paper column 0.
    const column = known < 0 ? COLUMNS.indexOf(otherwise) : known;
    // The column is settled before this function is handed out, so a page full of labels searches
    // for it once. formText('en')('hourUnit') reads column 2 and gives 'h'. A key that slips past
    // the types gives an empty text, where undefined would be written out as a word in a template.
    return (key: keyof T): string => table[key]?.[column] ?? '';
  };

/** What a form in this language says; in one that it doesn't speak it is Turkish, and the document German. */
export const formText = reads(FORM, 'tr');
/**
 * German here goes with the German fallback for figures in buildFullHTML. Change both together, or
 * a document in an unknown language would mix the words of one language with the figures of
 * another.
 */
export const paperText = reads(PAPER, 'de');

/**
 * Taken from formText, so a new key in FORM is known here at once. waitingText asks for this type
 * because it needs the hour and minute units, which PAPER doesn't have.
 */
export type FormText = ReturnType<typeof formText>;
