import type { Texts } from './serverTexts';

/** The preview of the platform's automatic mails. */
export const mrep: Texts = {
  'mrep.pv_title': ['E-posta önizleme', 'E-Mail-Vorschau', 'Email preview'],
  'mrep.pv_lead': [
    'Platformun kendiliğinden gönderdiği e-postalar: kime, ne zaman, hangi içerikle.',
    'Was die Plattform von selbst verschickt: an wen, wann und mit welchem Inhalt.',
    'What the platform sends by itself: to whom, when and with what content.',
  ],
  'mrep.pv_weekly': ['Haftalık', 'Woche', 'Weekly'],
  'mrep.pv_cert': ['Sertifikalar', 'Nachweise', 'Certificates'],
  'mrep.pv_status': ['Durum', 'Status', 'Status'],
  'mrep.pv_on_s': ['Açık', 'Ein', 'On'],
  'mrep.pv_off_s': ['Kapalı', 'Aus', 'Off'],
  'mrep.pv_on': ['Kendiliğinden gönderilir.', 'Wird automatisch gesendet.', 'Is sent automatically.'],
  'mrep.pv_off': [
    'Gönderim kapalı. Yönetici ayarlardan açabilir.',
    'Der Versand ist ausgeschaltet. Ein Administrator kann ihn in den Einstellungen einschalten.',
    'Sending is switched off. An administrator can switch it on in the settings.',
  ],
  'mrep.pv_sent_w': ['son gönderim {n}', 'zuletzt am {n}', 'last sent {n}'],
  'mrep.pv_next_c': [
    'Sertifika e-postası, bir belgenin süresi dolmadan 30 gün önce gider.',
    'Die Mail zu Nachweisen geht 30 Tage vor dem Ablauf hinaus.',
    'The certificate email goes out 30 days before the expiry.',
  ],
  'mrep.pv_rcpt': ['Alıcılar', 'Empfänger', 'Recipients'],
  'mrep.pv_no_rcpt': ['Alıcı yok.', 'Keine Empfänger.', 'No recipients.'],
  'mrep.pv_no_mail': ['E-posta adresi yok: {n}', 'Ohne E-Mail-Adresse: {n}', 'Without an email address: {n}'],
  'mrep.pv_test': ['Deneme gönder', 'Test senden', 'Send a test'],
  'mrep.pv_test_to': ['E-posta adresi', 'E-Mail-Adresse', 'Email address'],
  'mrep.pv_test_hint': [
    'Yalnız bu adrese gider, alıcılar bir şey almaz.',
    'Geht nur an diese Adresse, die Empfänger erhalten nichts.',
    'Goes to this address only, the recipients get nothing.',
  ],
  'mrep.pv_log': ['Son gönderimler', 'Zuletzt gesendet', 'Recently sent'],
  'mrep.pv_log_empty': ['Henüz gönderim yok.', 'Noch nichts gesendet.', 'Nothing sent yet.'],
  'mrep.pv_c_what': ['Konu', 'Betreff', 'Subject'],
  'mrep.pv_frame': ['E-postanın içeriği', 'Inhalt der E-Mail', 'Content of the email'],
};
