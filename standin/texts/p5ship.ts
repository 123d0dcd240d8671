import type { Texts } from './serverTexts';

/** The shipping board: who may do what, and what can still be planned. */
export const p5ship: Texts = {
  'p5.ship.title': ['Sevkiyat', 'Versand', 'Shipping'],
  'p5.ship.title_in': ['Gelen sevkiyat', 'Ankommende Lieferungen', 'Incoming deliveries'],
  'p5.ship.who': ['Rolünüz: {r}', 'Ihre Rolle: {r}', 'Your role: {r}'],
  'p5.ship.who_pack': ['planlar ve gönderirsiniz', 'Sie planen und versenden', 'you plan and send'],
  'p5.ship.who_ss': [
    'Gelen paketleri siz teslim alırsınız.',
    'Sie nehmen an, was auf der Baustelle ankommt.',
    'You receive what arrives on site.',
  ],
  'p5.ship.work': ['Parça takibi', 'Teile verfolgen', 'Track parts'],
  'p5.ship.board': ['Yükleme listeleri', 'Ladelisten', 'Loading lists'],

  'p5.ship.t_plan': ['Planla', 'Planen', 'Plan'],
  'p5.ship.t_sent': ['Gönderilen', 'Versandt', 'Sent'],
  'p5.ship.t_in': ['Yolda', 'Unterwegs', 'On the way'],
  'p5.ship.t_got': ['Gelen', 'Angekommen', 'Arrived'],
  'p5.ship.t_miss': ['Eksik', 'Fehlt', 'Missing'],
  'p5.ship.t_log': ['Geçmiş', 'Verlauf', 'History'],

  'p5.ship.find_h': ['Parça ara', 'Teil suchen', 'Find a part'],
  'p5.ship.find_ph': ['Parça no ya da adı', 'Teilenummer oder Name', 'Part no. or name'],
  'p5.ship.find_none': ['Parça bulunamadı.', 'Kein Teil gefunden.', 'No part found.'],
  'p5.ship.ready': ['Hazır, planda değil', 'Versandbereit, noch ohne Plan', 'Ready, not planned yet'],
  'p5.ship.oos_h': ['Atölye işi olmayan', 'Ohne Werkstattarbeit', 'No shop work'],
  'p5.ship.oos_hint': [
    'Hazır gelen parçalar; hemen planlanabilir.',
    'Fertig zugekaufte Teile. Sie können sofort eingeplant werden.',
    'Parts bought finished. They can be planned at once.',
  ],
  'p5.ship.wait_h': ['Atölyede', 'Noch in der Werkstatt', 'Still in the shop'],
  'p5.ship.wait_hint': [
    'Önceden planlanabilir; yüklemeye kadar bitmeli.',
    'Lässt sich vormerken, muss aber bis zum Verladen fertig sein.',
    'Can be planned ahead, but must be finished by loading day.',
  ],
  'p5.ship.wait_step': ['Sırada: {s}, {p}', 'Wartet auf: {s}, {p}', 'Waiting for: {s}, {p}'],
  'p5.ship.shop_pct': ['Atölye {p}', 'Werkstatt {p}', 'Shop {p}'],
  'p5.ship.toplan': ['Planla', 'Einplanen', 'Plan'],
  'p5.ship.toplan_early': ['Erken planla', 'Vormerken', 'Plan early'],
  'p5.ship.early_q': [
    'Atölyesi bitmedi. Yine de planlansın mı?',
    'In der Werkstatt noch nicht fertig. Trotzdem einplanen?',
    'Not finished in the shop. Plan it all the same?',
  ],
  'p5.ship.unplan': ['Plandan çıkar', 'Aus dem Plan nehmen', 'Remove from plan'],
  'p5.ship.unplan_q': ['Parça plandan çıkarılsın mı?', 'Teil aus dem Plan nehmen?', 'Remove the part from the plan?'],

  'p5.ship.qty': ['Adet', 'Menge', 'Quantity'],
  'p5.ship.pcs': ['{n} adet', '{n} Stk.', '{n} pcs'],
  'p5.ship.kg_line': ['Adedi {a}, toplam {b}', '{a} je Stück, zusammen {b}', '{a} each, {b} in all'],
  'p5.ship.kg_line_u': ['1 {u}: {a}, toplam {b}', '{a} je {u}, zusammen {b}', '{a} per {u}, {b} in all'],
  'p5.ship.yer': ['Yeri: {y}', 'Lagerplatz: {y}', 'Stored at: {y}'],
  'p5.ship.back_out': ['{no} paketinden geri geldi: {n} adet', 'Zurück aus {no}: {n} Stk.', 'Back from {no}: {n} pcs'],
  'p5.ship.back_out.one': ['{no} paketinden geri geldi: 1 adet', 'Zurück aus {no}: 1 Stk.', 'Back from {no}: 1 pc'],
  'p5.ship.back': [
    '{no} ile gelmedi, yeniden gönderilecek: {n} adet',
    'Fehlte in {no}, nachsenden: {n} Stk.',
    'Missing from {no}, send again: {n} pcs',
  ],
  'p5.ship.std': ['Standart ürün', 'Standardprodukt', 'Standard product'],
  'p5.ship.std_stock': ['Stoktaki standart ürünler', 'Standardprodukte auf Lager', 'Standard products in stock'],
  'p5.ship.std_empty': ['Stokta ürün yok.', 'Nichts auf Lager.', 'Nothing in stock.'],
  'p5.ship.in_stock': ['Stokta: {n}', 'Auf Lager: {n}', 'In stock: {n}'],

  'p5.ship.eta_l': ['Şantiyeye varış', 'Ankunft auf der Baustelle', 'Arrival on site'],
  'p5.ship.newpk': ['{no} paketini oluştur', 'Packstück {no} anlegen', 'Make package {no}'],
  'p5.ship.newpk_hint': [
    'Bütün planlardan işaretli parçalar ve ürünler bu pakete girer.',
    'Enthält alle angekreuzten Teile und Produkte, aus allen Plänen.',
    'Takes all ticked parts and products, from every plan.',
  ],
  'p5.ship.created': ['Paket hazırlanıyor.', 'Packstück angelegt.', 'Package made.'],

  'p5.ship.err.eta': ['Varış gününü seçin.', 'Bitte den Ankunftstag wählen.', 'Choose the arrival day.'],
  'p5.ship.err.empty': [
    'Parça ya da ürün işaretleyin.',
    'Bitte Teile oder Produkte ankreuzen.',
    'Tick parts or products.',
  ],
  'p5.ship.err.toomany': ['{u}: en çok {n} adet.', '{u}: höchstens {n} Stk.', '{u}: {n} pcs at most.'],
  'p5.ship.err.stock': [
    '{u}: stokta o kadar yok.',
    '{u}: So viel ist nicht auf Lager.',
    '{u}: not that much in stock.',
  ],
  'p5.ship.err.state': [
    'Bu arada değişti. Yeni duruma bakıp tekrar deneyin.',
    'Inzwischen geändert. Bitte den neuen Stand prüfen und noch einmal versuchen.',
    'This has changed meanwhile. Check it and try again.',
  ],
  'p5.ship.err.held': [
    'Açık NCR var, sevkiyat bekler.',
    'Offene NCR, der Versand wartet.',
    'Open NCR, shipping is on hold.',
  ],
  'p5.ship.err.missn': ['Kaç adet eksik?', 'Wie viele fehlen?', 'How many are missing?'],
  'p5.ship.err.missmax': [
    'Gelenden fazlası eksik olamaz.',
    'Es können nicht mehr fehlen, als angekommen sind.',
    'No more can be missing than arrived.',
  ],
};
