import type { Texts } from './serverTexts';

export const kurDates: Texts = {
  'kur.d.plan': ['Proje', 'Projekt', 'Project'],
  'kur.d.shop': ['Atölye', 'Werkstatt', 'Shop'],
  'kur.d.site': ['Şantiye', 'Baustelle', 'Site'],
  'kur.d.end': ['Bitiş', 'Ende', 'End'],
  'kur.d.weeks': ['{n} hafta', '{n} Wochen', '{n} weeks'],
  'kur.d.weeks.one': ['1 hafta', '1 Woche', '1 week'],
  'kur.d.act': ['Gerçek başlangıç', 'Tatsächlicher Beginn', 'Actual start'],
  'kur.d.act_h': [
    'Plandan farklıysa nedeni belgelenir.',
    'Weicht er vom Plan ab, wird der Grund festgehalten.',
    'If it differs from the plan, the reason is recorded.',
  ],
  'kur.d.cause': ['Neden', 'Grund', 'Cause'],
  'kur.d.c_pick': ['— Seçin —', '— Bitte wählen —', '— Choose —'],
  'kur.d.c_customer': ['Müşteri', 'Kunde', 'Client'],
  'kur.d.c_internal': ['Kendi içimizden', 'Bei uns', 'Our own'],
  'kur.d.c_supplier': ['Tedarikçi', 'Lieferant', 'Supplier'],
  'kur.d.c_other': ['Diğer', 'Sonstiges', 'Other'],
  'kur.d.note': ['Ne oldu?', 'Was war los?', 'What happened?'],
  'kur.d.note_ph': [
    'ör. Temeller iki hafta geç teslim edildi',
    'z. B. Fundamente zwei Wochen später übergeben',
    'e.g. Foundations handed over two weeks late',
  ],
  'kur.d.shift': [
    'Müşteri nedeniyle {a} tarihinde başlandı, planlanan bitiş hâlâ {e}. Süre uzatımını isteyin.',
    'Beginn wegen des Kunden erst am {a}, das geplante Ende ist noch {e}. Bitte Bauzeitverlängerung anmelden.',
    'Started on {a} because of the client, the planned end is still {e}. Claim an extension of time.',
  ],
  'kur.d.tl_none': [
    'En az iki tarih girince zaman çizelgesi görünür.',
    'Ab zwei Terminen erscheint hier die Zeitleiste.',
    'With two dates or more the timeline shows here.',
  ],
  'kur.d.w_order': [
    '{a}: bitiş, başlangıçtan önce.',
    '{a}: Das Ende liegt vor dem Beginn.',
    '{a}: the end is before the start.',
  ],
  'kur.d.w_out': [
    '{a}: proje tarihlerinin dışına taşıyor.',
    '{a}: liegt zum Teil außerhalb des Projekts.',
    '{a}: partly outside the project.',
  ],
  'kur.d.hint': [
    'Gecikme ve tahmin bu tarihlere göre hesaplanır.',
    'Verzug und Prognose rechnen mit diesen Terminen.',
    'Delays and forecasts are reckoned from these dates.',
  ],
  'kur.today': ['Bugün', 'Heute', 'Today'],
  'kur.today_line': ['Kırmızı çizgi: bugün', 'Rote Linie: heute', 'Red line: today'],
  'kur.ms.title': ['Kilometre taşları', 'Meilensteine', 'Milestones'],
  'kur.ms.title_h': [
    'Müşteriyle kararlaştırılan günler.',
    'Tage, die mit dem Kunden vereinbart sind.',
    'Days agreed with the client.',
  ],
  'kur.ms.accept_sug': [
    'Öneri: projenin bitiş günü.',
    'Vorschlag: das Projektende.',
    'Suggested: the end of the project.',
  ],
  'kur.err.plan_dates': [
    'Projenin başlangıcını ve bitişini seçin.',
    'Bitte Beginn und Ende des Projekts wählen.',
    'Please choose the start and end of the project.',
  ],
  'kur.err.end_before': [
    'Bitiş, başlangıçtan önce olamaz.',
    'Das Ende darf nicht vor dem Beginn liegen.',
    'The end can’t be before the start.',
  ],
  'kur.err.accept_date': [
    'Kabul için bir gün seçin.',
    'Bitte einen Tag für die Abnahme wählen.',
    'Please choose a day for the acceptance.',
  ],
  'kur.err.act_cause': [
    'Farklı başlangıcın nedenini seçin ve yazın.',
    'Bitte den Grund für den anderen Beginn wählen und beschreiben.',
    'Please choose and describe the cause of the different start.',
  ],
  'kur.st.unsaved': ['Kaydedilmemiş değişiklik var.', 'Noch nicht gespeichert.', 'Not saved yet.'],
};
