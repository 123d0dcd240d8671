import type { Texts } from './serverTexts';

/** Certificates, people and the client's portal, as steps of a project's setup. */
export const kurChecklist: Texts = {
  'setup.saved': ['Kaydedildi.', 'Gespeichert.', 'Saved.'],
  'setup.skip': ['Gerekmiyor', 'Nicht nötig', 'Not needed'],
  'setup.s.questions': ['Sertifika soruları', 'Fragen zu Nachweisen', 'Certificate questions'],
  'setup.s.certs': ['Gerekli sertifikalar', 'Geforderte Nachweise', 'Required certificates'],
  'setup.s.manpower': ['Personel planı', 'Personalplan', 'Manpower plan'],
  'setup.s.client': ['Müşteri portalı', 'Kundenportal', 'Client portal'],
  'setup.s.dates': ['Tarihleri gir', 'Termine eintragen', 'Enter the dates'],
  'setup.w.questions': [
    'Projede hangi işler var? Gerekli sertifikalar buradan belirlenir.',
    'Welche Arbeiten gibt es im Projekt? Daraus ergeben sich die nötigen Nachweise.',
    'What work does the project involve? The certificates follow from it.',
  ],
  'setup.w.certs': [
    'Projede kimin hangi sertifikaya ihtiyacı olduğu ve kimde eksik olduğu.',
    'Wer im Projekt welchen Nachweis braucht und wem er noch fehlt.',
    'Who needs which certificate on this project, and who lacks it.',
  ],
  'setup.w.manpower': [
    'Atölyede ve şantiyede her hafta kaç kişi gerektiği.',
    'Wie viele Leute Werkstatt und Baustelle in jeder Woche brauchen.',
    'How many people shop and site need each week.',
  ],
  'setup.w.client': [
    'Müşteri projenin ilerlemesini bir bağlantıyla izler.',
    'Der Kunde verfolgt den Fortschritt über einen Link.',
    'The client follows the progress through a link.',
  ],
  'setup.sum.gaps': ['{n} sertifika eksik', 'Fehlende Nachweise: {n}', 'Missing certificates: {n}'],
  'setup.sum.nogaps': ['Eksik sertifika yok', 'Alle Nachweise vorhanden', 'No certificate is missing'],
  'setup.sum.client': ['Aktif bağlantı: {n}', 'Aktive Links: {n}', 'Active links: {n}'],
  // The questions
  'setup.q_lead': [
    'Bu projede gerekenlere “Evet” deyin.',
    'Was kommt in diesem Projekt vor?',
    'Which of these does this project involve?',
  ],
  'setup.q.welding': ['Kaynak yapılacak mı?', 'Wird geschweißt?', 'Will there be welding?'],
  'setup.q.bolting': ['Ön gerilmeli cıvata var mı?', 'Gibt es vorgespannte Schrauben?', 'Are there preloaded bolts?'],
  'setup.q.crane': [
    'Kendi vincimizi kullanacak mıyız?',
    'Fahren wir selbst Kran?',
    'Will we operate cranes ourselves?',
  ],
  'setup.q.slinger': ['Yük bağlanacak mı?', 'Werden Lasten angeschlagen?', 'Will loads be slung?'],
  'setup.q.manitou': [
    'Teleskopik yükleyici kullanılacak mı?',
    'Wird ein Teleskopstapler gefahren?',
    'Will a telehandler be used?',
  ],
  'setup.q.forklift': ['Forklift kullanılacak mı?', 'Wird ein Stapler gefahren?', 'Will a forklift be used?'],
  'setup.q.height': ['Yüksekte çalışılacak mı?', 'Wird in der Höhe gearbeitet?', 'Is there work at height?'],
  'setup.q.first_aid': ['İlk yardımcı gerekli mi?', 'Werden Ersthelfer gebraucht?', 'Are first-aiders needed?'],
  'setup.qh.welding': ['atölyede ve şantiyede', 'in der Werkstatt und auf der Baustelle', 'in the shop and on site'],
  'setup.qh.first_aid': ['şantiyede en az iki kişi', 'auf der Baustelle mindestens zwei', 'at least two on site'],
  'setup.persons': ['kişi', 'Personen', 'people'],
  'setup.everyone': ['Bu işi yapan herkes', 'Alle, die das machen', 'Everyone who does this work'],
  // What is asked for
  'setup.manual': ['elle eklendi', 'von Hand ergänzt', 'added by hand'],
  'setup.extra': ['Başka sertifika ekle', 'Weiteren Nachweis verlangen', 'Require another certificate'],
  'setup.team_page': ['Ekip sayfasını aç', 'Zum Team', 'Open the team page'],
  // The people of each week
  'setup.mp_nodates': [
    'Projenin tarihleri girilince haftalar burada görünür.',
    'Sobald das Projekt Termine hat, stehen hier seine Wochen.',
    'Once the project has dates, its weeks appear here.',
  ],
  'setup.mp_hint': [
    'Her hafta kaç kişi gerekiyor? İlk satır bütün haftaları doldurur.',
    'Wie viele Leute braucht es je Woche? Die erste Zeile füllt alle Wochen.',
    'How many people are needed each week? The first row fills all weeks.',
  ],
  'setup.mp_fill': ['Tüm haftalar', 'Alle Wochen', 'All weeks'],
  'setup.mp_act': ['Gelen', 'Ist', 'Actual'],
};
