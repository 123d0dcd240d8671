import type { Texts } from './serverTexts';

/** Requests from the stock of a series: what the workshop, and the projects, read of them. */
export const p5serRequests: Texts = {
  'p5.ser.req_open': ['Talep aç', 'Anforderung anlegen', 'New request'],
  'p5.ser.qty': ['Miktar', 'Menge', 'Quantity'],
  'p5.ser.history': ['Tümü', 'Alle', 'All'],
  'p5.ser.info.new_shop': [
    'Yeni talep. Ne zaman hazır olacağını yazın.',
    'Neue Anforderung. Bitte eintragen, wann sie fertig ist.',
    'New request. Please enter when it will be ready.',
  ],
  'p5.ser.when_ready': ['Ne zaman hazır?', 'Fertig am', 'Ready on'],
  'p5.ser.plan_btn': ['Günü bildir', 'Termin zusagen', 'Confirm day'],
  'p5.ser.plan_upd': ['Günü değiştir', 'Termin ändern', 'Change day'],
  'p5.ser.planned': ['Gün talep edene bildirildi.', 'Der Termin ist gemeldet.', 'The day has been passed on.'],
  'p5.ser.plan_hint': [
    'Talep eden bu günü görür.',
    'Diesen Tag sieht, wer angefordert hat.',
    'Whoever asked for it sees this day.',
  ],
  'p5.ser.err.plandate': [
    'Hazır olacağı günü seçin.',
    'Bitte wählen, wann es fertig ist.',
    'Please choose the day it is ready.',
  ],
  'p5.ser.ship_btn': ['Paketle', 'Verpacken', 'Pack'],
  'p5.ser.shipped': ['{pk} paketlendi.', '{pk} ist verpackt.', '{pk} is packed.'],
  'p5.ser.ship_hint': [
    'Miktarlar stoktan düşer, paket bir numara alır.',
    'Die Mengen gehen vom Bestand ab, das Packstück bekommt eine Nummer.',
    'The quantities leave the stock and the package gets a number.',
  ],
  'p5.ser.ship_wait': [
    'Stok yetince paketlenebilir.',
    'Verpackt werden kann, sobald der Bestand reicht.',
    'It can be packed once there is enough in stock.',
  ],
  'p5.ser.packed_info': [
    '{pk} hazır. Şantiyeye varış: {d}',
    '{pk} steht bereit. Ankunft auf der Baustelle: {d}',
    '{pk} is ready. Arrival on site: {d}',
  ],
  'p5.ser.go_btn': ['Yola çıktı', 'Ist unterwegs', 'On its way'],
  'p5.ser.sent': ['Yola çıktığı bildirildi.', 'Als unterwegs gemeldet.', 'Reported as on its way.'],
  'p5.ser.cancel_plan': ['Sevkiyatı iptal et', 'Lieferung stornieren', 'Cancel delivery'],
  'p5.ser.cancel_q': [
    'Talep iptal edilir, paketlenenler stoğa geri döner.',
    'Die Anforderung wird storniert, das Verpackte kommt zurück ins Lager.',
    'The request is cancelled and what was packed returns to stock.',
  ],

  'p5.ser.u_stock': ['{u} stokta', '{u} auf Lager', '{u} in stock'],
  'p5.ser.my_reqs': ['Taleplerim', 'Meine Anforderungen', 'My requests'],
  'p5.ser.my_empty': [
    'Bu seriden henüz bir şey istemediniz.',
    'Sie haben aus dieser Serie noch nichts angefordert.',
    'You haven’t requested anything from this series yet.',
  ],
  'p5.ser.my_empty_ro': ['Talep yok.', 'Keine Anforderungen.', 'No requests.'],

  'p5.sq.who_w': [
    '{r}: stoktan ürün isteyebilir ve teslim alabilirsiniz.',
    '{r}: Sie können Produkte anfordern und annehmen.',
    '{r}: you can request products and receive them.',
  ],
  'p5.sq.who_r': [
    '{r}: talepleri görebilirsiniz.',
    '{r}: Sie können die Anforderungen ansehen.',
    '{r}: you can look at the requests.',
  ],
  'p5.sq.lead': [
    'Atölyelerin stok için ürettiği ürünler: isteyin, yolunu izleyin, teslim alın.',
    'Was die Werkstätten auf Lager fertigen: anfordern, verfolgen, annehmen.',
    'What the workshops make for stock: request it, follow it, receive it.',
  ],
  'p5.sq.no_serial': [
    'Şu anda stoktan istenebilecek ürün yok.',
    'Zurzeit gibt es kein Produkt, das angefordert werden kann.',
    'There is no product to request at the moment.',
  ],
  'p5.sq.empty_w': [
    'Bu proje stoktan henüz bir şey istemedi.',
    'Dieses Projekt hat vom Lager noch nichts angefordert.',
    'This project hasn’t requested anything from stock yet.',
  ],
  'p5.sq.empty': [
    'Bu projede stok talebi yok.',
    'Keine Lageranforderungen in diesem Projekt.',
    'No stock requests in this project.',
  ],
  'p5.sq.by': ['İsteyen', 'Angefordert von', 'Requested by'],
  'p5.sq.all': ['Tümü', 'Alle', 'All'],
  'p5.sq.track': ['Atölyede izle', 'In der Werkstatt ansehen', 'See in the shop'],
};
