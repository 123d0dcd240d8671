import type { Dictionary } from '../format';

export const planning: Dictionary = {
  // Stages
  'Rengi #RRGGBB biçiminde yazın (ör. #274d7e).': {
    de: 'Farbe im Format #RRGGBB eingeben (z. B. #274d7e).',
    en: 'Enter the colour as #RRGGBB (e.g. #274d7e).',
  },
  // Look-ahead
  Hafta: { de: 'KW', en: 'Week' },
  // Stage plan. A note in brackets tells a text from the same word elsewhere.
  'Ad (aşama)': { tr: 'Ad', de: 'Bezeichnung', en: 'Name' },
  'Aşama {c}': { de: 'Abschnitt {c}', en: 'Stage {c}' },
  'İmalat (günlük hedef)': { tr: 'İmalat', de: 'Fertigung', en: 'Shop' },
  'Montaj (günlük hedef)': { tr: 'Montaj', de: 'Montage', en: 'Site' },
  'sa (plan)': { tr: 'sa', de: 'Std.', en: 'h' },
  'Bu kodda bir aşama zaten var.': { de: 'Dieser Code ist schon vergeben.', en: 'This code is already in use.' },
  '{n} aşama': { de: { one: '1 Abschnitt', other: '{n} Abschnitte' }, en: { one: '1 stage', other: '{n} stages' } },
  'Aşama Sayısı': { de: 'Anzahl Abschnitte', en: 'Number of stages' },
  '{n} tarihli': { de: { one: '1 mit Termin', other: '{n} mit Termin' }, en: '{n} dated' },
  'Günlük hedef — imalat / montaj': { de: 'Tagesziel — Fertigung / Montage', en: 'Daily target — shop / site' },
  'gün': { de: 'Tag', en: 'day' },
  '{n} iş günü': {
    de: { one: '1 Arbeitstag', other: '{n} Arbeitstage' },
    en: { one: '1 working day', other: '{n} working days' },
  },
  'tamamlandı': { de: 'erledigt', en: 'done' },
  'aşamaya bitiş tarihi girin': { de: 'Endtermin des Abschnitts eintragen', en: 'enter a stage end date' },
  'bitiş tarihi {d} idi': { de: 'Endtermin war am {d}', en: 'end date was {d}' },
  'Tarihli aşamalar için planlanmış saat yok.': {
    de: 'Für die Abschnitte mit Termin sind keine Stunden geplant.',
    en: 'No hours are planned for the dated stages.',
  },
  'Zaman çizelgesi ve ekipler': { de: 'Zeitplan und Mannschaft', en: 'Timeline and crews' },
  'Tepe İşçi İhtiyacı': { de: 'Spitzenbedarf Personal', en: 'Peak manpower' },
  'kişi': { de: 'Pers.', en: 'people' },
  'en yoğun hafta': { de: 'stärkste Woche', en: 'busiest week' },
  'Atanmamış': { de: 'Nicht zugeordnet', en: 'Unassigned' },
  'aşamasız birim var': { de: 'Einheiten ohne Abschnitt', en: 'units without stage' },
  'tümü planlı': { de: 'alle eingeplant', en: 'all planned' },
  'Zaman Çizelgesi': { de: 'Terminplan', en: 'Timeline' },
  '+ Aşama': { de: '+ Abschnitt', en: '+ Stage' },
  'Eksikleri Oluştur': { de: 'Fehlende erzeugen', en: 'Generate missing' },
  'Çubuğun dolu kısmı o aşamanın gerçekleşen ilerlemesidir. Tarih girilmemiş aşamalar çizelgede görünmez — işçi ihtiyacı da hesaplanamaz.':
    {
      de: 'Der gefüllte Teil des Balkens zeigt den Ist-Fortschritt des Abschnitts. Abschnitte ohne Termine erscheinen nicht im Plan — auch der Personalbedarf lässt sich dann nicht berechnen.',
      en: 'The filled part of the bar is the actual progress of that stage. Stages without dates do not appear in the chart — manpower cannot be calculated either.',
    },
  'Haftalık İşçi İhtiyacı': { de: 'Wöchentlicher Personalbedarf', en: 'Weekly Manpower Demand' },
  'Aşamanın norm saati süresine bölünerek haftada kaç işçi gerektiği bulunur. Aynı haftaya düşen aşamalar toplanır. Bu bir PLAN — gerçekleşen saatler Zaman Kaydı’ndan gelir.':
    {
      de: 'Die Normstunden des Abschnitts werden auf die Laufzeit verteilt; daraus ergibt sich der wöchentliche Personalbedarf. Abschnitte derselben Woche werden addiert. Das ist ein PLAN — Ist-Stunden kommen aus der Zeiterfassung.',
      en: 'The stage standard hours are spread over its duration to derive weekly manpower. Stages in the same week are added. This is a PLAN — actual hours come from time tracking.',
    },
  'haftalık işçi saati: {a} sa ({b} sa × {c} gün) · tepe {d} kişi': {
    de: 'Wochenstunden je Person: {a} Std. ({b} Std. × {c} Tage) · Spitze {d} Pers.',
    en: 'weekly hours per person: {a} h ({b} h × {c} days) · peak {d} ppl',
  },
  'Aşamalar': { de: 'Abschnitte', en: 'Stages' },
  'İş günü': { de: 'Arbeitstage', en: 'Work days' },
  'Plan sa': { de: 'Plan Std', en: 'Plan h' },
  'Gerçek sa': { de: 'Ist Std', en: 'Actual h' },
  'Fark': { de: 'Differenz', en: 'Diff' },
  'Gerekli işçi': { de: 'Benötigte MA', en: 'Crew needed' },
  'Ekip (atanan/gerekli)': { de: 'Team (Ist/Soll)', en: 'Crew (assigned/needed)' },
  'Ekip': { de: 'Team', en: 'Crew' },
  'Parça Ata': { de: 'Zuordnen', en: 'Assign' },
  'Aşamaya atanmamış {n} birim': {
    de: { one: '1 Einheit ohne Abschnitt', other: '{n} Einheiten ohne Abschnitt' },
    en: { one: '1 unit without a stage', other: '{n} units without a stage' },
  },
  'Aşama ekibi': { de: 'Team des Abschnitts', en: 'Stage crew' },
  'İşçi adı / rol ara…': { de: 'Name / Rolle suchen…', en: 'Search name / role…' },
  'atanan': { de: 'zugeordnet', en: 'assigned' },
  'gerekli': { de: 'erforderlich', en: 'needed' },
  'Plandan fazla ekip: {n} kişi atandı, {p} kişi gerekiyor. Bilinçliyse sorun yok.': {
    de: 'Mehr als geplant: {n} zugeordnet, {p} erforderlich. Bewusst gewählt ist das in Ordnung.',
    en: 'Above plan: {n} assigned, {p} needed. Fine if intentional.',
  },
  'Plandan az ekip: {n} kişi atandı, {p} kişi gerekiyor.': {
    de: 'Unter Plan: {n} zugeordnet, {p} erforderlich.',
    en: 'Below plan: {n} assigned, {p} needed.',
  },
  'diğer alanda da atanmış': { de: 'auch im anderen Bereich', en: 'also in the other area' },
  'Eşleşen işçi yok. Ekibi "Ekip & sertifikalar › Havuzdan ata" ile kurun.': {
    de: 'Kein Mitarbeiter gefunden. Team über „Team & Nachweise › Aus dem Pool zuweisen“ aufbauen.',
    en: 'No matching worker. Build the team via "Team & certificates › Assign from pool".',
  },
  'Aşama ekibi kaydedildi': { de: 'Team des Abschnitts gespeichert', en: 'Stage crew saved' },
  'Aşamaya parça ata': { de: 'Teile dem Abschnitt zuordnen', en: 'Assign parts to stage' },
  'Poz no / grup / profil ara…': { de: 'Pos-Nr. / Gruppe / Profil suchen…', en: 'Search pos no / group / profile…' },
  'Tüm türler': { de: 'Alle Arten', en: 'All types' },
  'Yalnız atanmamışlar': { de: 'Nur nicht zugeordnete', en: 'Unassigned only' },
  '{c} aşamasında henüz parça yok: oraya gidecekleri seçin.': {
    de: 'Abschnitt {c} hat noch keine Teile: Wählen Sie aus, was dorthin kommt.',
    en: 'Stage {c} has no parts yet: choose those that go there.',
  },
  'Plandan {h} saat az': { de: '{h} Std. weniger als geplant', en: '{h} h less than planned' },
  '{a} birim atandı, {d} birim çıkarıldı': { de: '{a} zugeordnet, {d} entfernt', en: '{a} assigned, {d} removed' },
};
