import type { Texts } from './serverTexts';

/** Which work is done on which parts. */
export const kurPartInclusion: Texts = {
  'kp.lead': [
    'Hangi parçada hangi işin yapılacağı burada belirlenir. Hariç olan iş ilerlemede sayılmaz.',
    'Hier steht, welche Leistung an welchen Teilen erbracht wird. Was entfällt, zählt im Fortschritt nicht mit.',
    'This says which work is done on which parts. What is left out doesn’t count in the progress.',
  ],
  'kp.how': [
    'Bir işe dokunun: grubun bütün parçaları girer ya da çıkar.',
    'Leistung antippen: Sie entfällt für die ganze Gruppe oder kommt wieder dazu.',
    'Tap a kind of work to leave it out for the whole group, or to bring it back.',
  ],
  'kp.empty': [
    'Projenin henüz parçası yok. Önce parça listesini girin.',
    'Das Projekt hat noch keine Teile. Zuerst die Stückliste erfassen.',
    'The project has no parts yet. Enter the parts list first.',
  ],
  'kp.no_heads': [
    'Kapsamda henüz iş yok. Önce iş adımlarını belirleyin.',
    'Der Umfang enthält noch keine Leistungen. Zuerst die Arbeitsschritte festlegen.',
    'The scope has no work yet. Set up the work steps first.',
  ],
  'kp.search_ph': ['Profil ya da tür ara', 'Profil oder Produktart suchen', 'Search a profile or type'],
  'kp.type_row': ['Ürün türü', 'Produktart', 'Product type'],
  'kp.plate': ['Levha', 'Blech', 'Plate'],
  'kp.n_parts': ['Parça: {n}', 'Teile: {n}', 'Parts: {n}'],
  'kp.n_parts.one': ['1 parça', '1 Teil', '1 part'],
  'kp.total': ['Bütün proje', 'Ganzes Projekt', 'Whole project'],
  'kp.st_in': ['dahil', 'enthalten', 'included'],
  'kp.st_mix': ['kısmen', 'teilweise', 'partly'],
  'kp.st_out': ['hariç', 'entfällt', 'left out'],
  'kp.st_fixed': ['yapılmaz', 'nicht vorgesehen', 'not applicable'],
  'kp.legend': [
    '“Yapılmaz”: parçanın türünde ya da kaplamasında bu iş yoktur, burada değiştirilemez.',
    '„Nicht vorgesehen“: Produktart oder Beschichtung schließt diese Leistung aus; das lässt sich hier nicht ändern.',
    '“Not applicable”: the product type or its coating rules this work out; that can’t be changed here.',
  ],

  'kp.fine_t': ['Tek tek parçalar', 'Einzelne Teile', 'Single parts'],
  'kp.fine_h': [
    'Parçaları süzün ve seçin, sonra işlerini belirleyin.',
    'Teile filtern und auswählen, dann ihre Leistungen festlegen.',
    'Filter and choose parts, then set their work.',
  ],
  'kp.all': ['Hepsi', 'Alle', 'All'],
  'kp.f_prof': ['Profil / grup', 'Profil / Gruppe', 'Profile / group'],
  'kp.f_type': ['Ürün türü', 'Produktart', 'Product type'],
  'kp.f_stage': ['Aşama', 'Abschnitt', 'Stage'],
  'kp.f_zone': ['Şantiye alanı', 'Baustellenbereich', 'Site area'],
  'kp.f_pack': ['Çeki listesi', 'Packliste', 'Packing list'],
  'kp.f_q_ph': ['Ara ya da aralık: ST-1..ST-9', 'Suche oder Bereich: ST-1..ST-9', 'Search, or a range: ST-1..ST-9'],
  'kp.no_stage': ['Aşaması yok', 'Ohne Abschnitt', 'Without a stage'],
  'kp.vis_n': ['Bulunan: {n} · Seçilen: {m}', 'Gefunden: {n} · Ausgewählt: {m}', 'Found: {n} · Chosen: {m}'],
  'kp.sel_vis': ['Bulunanları seç', 'Gefundene auswählen', 'Choose those found'],
  'kp.sel_clear': ['Seçimi kaldır', 'Auswahl aufheben', 'Clear the choice'],
  'kp.more': [
    '… ve {n} parça daha. Aramayı daraltın.',
    '… und {n} weitere. Bitte die Suche eingrenzen.',
    '… and {n} more. Please narrow the search.',
  ],

  'kp.dlg_t': ['Kapsamı değiştir', 'Leistungen ändern', 'Change the work'],
  'kp.keep': ['Aynı kalsın', 'Wie bisher', 'As it is'],
  'kp.in': ['Dahil', 'Enthalten', 'Included'],
  'kp.out': ['Hariç', 'Entfällt', 'Left out'],
  'kp.apply': ['Uygula', 'Übernehmen', 'Apply'],
  'kp.set_need': [
    'En az bir iş için dahil ya da hariç seçin.',
    'Bitte bei mindestens einer Leistung „Enthalten“ oder „Entfällt“ wählen.',
    'Please choose “Included” or “Left out” for at least one kind of work.',
  ],
  'kp.sum_in': [
    '{h} işine eklenecek parça: {n} ({t} t).',
    '{h} kommt dazu. Teile: {n} ({t} t).',
    '{h} is added. Parts: {n} ({t} t).',
  ],
  'kp.sum_out': [
    '{h} işinden çıkacak parça: {n} ({t} t).',
    '{h} entfällt. Teile: {n} ({t} t).',
    '{h} is left out. Parts: {n} ({t} t).',
  ],
  'kp.sum_base': [
    'Sonra bütün projede: {m} ({u} t).',
    'Danach im ganzen Projekt: {m} ({u} t).',
    'Then in the whole project: {m} ({u} t).',
  ],
  'kp.sum_prog': [
    '{h} işinde ilerlemesi girilmiş parça: {n}. Kayıtlar durur, ama sayılmaz.',
    '{h} schon begonnen. Teile: {n}. Die Einträge bleiben erhalten, zählen aber nicht mehr.',
    '{h} has begun. Parts: {n}. The entries are kept but no longer count.',
  ],
  'kp.sum_same': ['değişmeyen parça: {n}', 'unveränderte Teile: {n}', 'parts unchanged: {n}'],
  'kp.sum_fixed': [
    '{h} işinin yapılmadığı parça: {n}. Bunlar eklenemez.',
    '{h} nicht vorgesehen. Teile: {n}. Sie bleiben außen vor.',
    '{h} is not applicable. Parts: {n}. They stay out.',
  ],
  'kp.sum_none': ['Zaten böyle ayarlı.', 'Das ist schon so eingestellt.', 'This is already set.'],
  'kp.rule_cb': [
    'Sonradan eklenen parçalar için de geçerli: {r}',
    'Gilt auch für Teile, die später dazukommen: {r}',
    'Also for parts that are added later: {r}',
  ],
  'kp.applied': ['Kaydedildi. Değişen parça: {n}', 'Gespeichert. Geänderte Teile: {n}', 'Saved. Parts changed: {n}'],

  'kp.undo': ['Geri al', 'Rückgängig machen', 'Undo'],
  'kp.undo_last': [
    'Son değişiklik: {by}, {at}. Parça: {n}',
    'Letzte Änderung: {by}, {at}. Teile: {n}',
    'Last change: {by}, {at}. Parts: {n}',
  ],
  'kp.undo_q': [
    'Son değişiklik geri alınsın mı? Parça: {n}',
    'Die letzte Änderung zurücknehmen? Teile: {n}',
    'Take back the last change? Parts: {n}',
  ],
  'kp.undone': ['Geri alındı. Parça: {n}', 'Zurückgenommen. Teile: {n}', 'Taken back. Parts: {n}'],

  'kp.rules_t': ['Sonradan eklenen parçalar', 'Später dazukommende Teile', 'Parts added later'],
  'kp.rules_h': [
    'Bu gruplara eklenen parçalarda şu işler baştan hariçtir.',
    'Kommen Teile dieser Gruppen dazu, entfallen diese Leistungen von Anfang an.',
    'Parts added to these groups are left out of this work from the start.',
  ],
  'kp.rules_none': [
    'Kural yok: yeni parçalar bütün işlere girer.',
    'Keine Regel: Neue Teile bekommen alle Leistungen.',
    'No rule: new parts get all kinds of work.',
  ],
  'kp.rule_row': ['{r} – hariç: {h}', '{r} – entfällt: {h}', '{r} – left out: {h}'],
  'kp.rule_del': ['Kuralı sil', 'Regel löschen', 'Delete the rule'],
  'kp.rule_del_q': [
    '“{r}” kuralı silinsin mi? Var olan parçalar olduğu gibi kalır.',
    'Regel für „{r}“ löschen? Vorhandene Teile bleiben, wie sie sind.',
    'Delete the rule for “{r}”? Existing parts stay as they are.',
  ],
  'kp.rule_deleted': ['Kural silindi.', 'Regel gelöscht.', 'Rule deleted.'],
};
