import type { Texts } from './serverTexts';

/** People, their trades and certificates: in the pool and in the team of a project. */
export const tm2: Texts = {
  'tm2.search': ['Ad, meslek, belge ara', 'Name, Beruf, Nachweis suchen', 'Search name, trade, certificate'],
  'tm2.c_trade': ['Meslek', 'Beruf', 'Trade'],
  'tm2.all_trades': ['Tüm meslekler', 'Alle Berufe', 'All trades'],
  'tm2.c_certs': ['Sertifikalar', 'Nachweise', 'Certificates'],
  'tm2.n_people': ['{n} kişi', '{n} Pers.', '{n} people'],
  'tm2.n_people.one': ['1 kişi', '1 Pers.', '1 person'],
  'tm2.none_found': ['Bu süzgeçle kimse yok.', 'Niemand zu diesem Filter.', 'Nobody matches this filter.'],
  'tm2.expired': ['Süresi doldu', 'Abgelaufen', 'Expired'],
  'tm2.soon': ['Süresi doluyor', 'Läuft bald ab', 'Expires soon'],
  'tm2.no_expiry': ['Süresiz', 'Unbefristet', 'No expiry'],
  'tm2.no_exp': [
    'Tüm belgeler geçerli ve doğrulanmış.',
    'Alle Nachweise sind gültig und geprüft.',
    'All certificates are valid and verified.',
  ],
  'tm2.hse_wait': ['İSG onayı bekliyor', 'Wartet auf Prüfung', 'Waiting for HSE check'],
  'tm2.sick': ['Hasta', 'Krank', 'Sick'],
  'tm2.leave': ['İzinli', 'Urlaub', 'On leave'],
  // Asking for a certificate
  'tm2.br_open': ['Belge talep et', 'Nachweis anfordern', 'Request certificate'],
  'tm2.br_t': ['Talep: {c}', 'Anfordern: {c}', 'Request: {c}'],
  'tm2.br_need': ['Gerekli tarih', 'Benötigt bis', 'Needed by'],
  'tm2.br_note': ['Not', 'Notiz', 'Note'],
  'tm2.br_send': ['Talep gönder', 'Anfordern', 'Send request'],
  'tm2.br_done': ['Talep edilen belge: {n}', 'Nachweise angefordert: {n}', 'Certificates requested: {n}'],
  'tm2.br_tavik': ['TAVIK temin eder', 'TAVIK besorgt ihn', 'TAVIK provides it'],
  'tm2.rq.sub': ['Taşerondan bekleniyor', 'Beim Nachunternehmer angefordert', 'Requested from subcontractor'],
  'tm2.rq.approval': ['Onay bekliyor', 'Wartet auf Freigabe', 'Waiting for approval'],
  'tm2.rq.purchase': ['Onaylandı, başvurulacak', 'Freigegeben, wird beantragt', 'Approved, to be applied for'],
  'tm2.rq.applied': ['Başvuruldu', 'Beantragt', 'Applied for'],
  'tm2.rq.arrived': ['Geldi', 'Eingegangen', 'Arrived'],
  'tm2.rq.open': ['Talep edildi', 'Angefordert', 'Requested'],
};
