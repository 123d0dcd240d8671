import type { Texts } from './serverTexts';

/** The plans of the lorries: their cards, their sheets and their paper. */
export const shpPlans: Texts = {
  'shp.plans': ['Sevkiyat planları', 'Versandpläne', 'Shipment plans'],
  'shp.plan_no': ['Sevkiyat planı {no}', 'Versandplan {no}', 'Shipment plan {no}'],
  'shp.no_plans': ['Henüz plan yok.', 'Noch kein Plan.', 'No plan yet.'],
  'shp.edit': ['Düzenle', 'Ändern', 'Edit'],
  'shp.save': ['Kaydet', 'Speichern', 'Save'],
  'shp.saved': ['Plan kaydedildi.', 'Plan gespeichert.', 'Plan saved.'],
  'shp.del': ['Planı sil', 'Plan löschen', 'Delete plan'],
  'shp.del_q': [
    '{no} silinsin mi? Parçaları araçsız kalır.',
    '{no} löschen? Seine Teile stehen dann ohne Fahrzeug da.',
    'Delete {no}? Its parts are left without a vehicle.',
  ],
  'shp.deleted': ['Plan silindi.', 'Plan gelöscht.', 'Plan deleted.'],

  'shp.cap': ['Araç kapasitesi', 'Nutzlast', 'Truck capacity'],
  'shp.cap_proj': ['Tır kapasitesi: {c}', 'Nutzlast je Lkw: {c}', 'Truck capacity: {c}'],
  'shp.cap_change': ['Değiştir', 'Ändern', 'Change'],
  'shp.cap_q': [
    'Bu projenin tırları ne kadar taşır?',
    'Wie viel laden die Lkw dieses Projekts?',
    'How much do this project’s trucks carry?',
  ],
  'shp.cap_saved': ['Kapasite kaydedildi.', 'Nutzlast gespeichert.', 'Capacity saved.'],
  'shp.over_who': [
    'Fazla yükü {d} tarihinde {who} onayladı.',
    'Überladung am {d} zugelassen von {who}.',
    'Overload accepted on {d} by {who}.',
  ],

  'shp.loose': ['Aracı belli olmayanlar', 'Noch ohne Fahrzeug', 'No vehicle yet'],
  'shp.loose_hint': [
    'Sevk edilecek, ama hiçbir araçta değil.',
    'Soll verschickt werden, steht aber auf keinem Fahrzeug.',
    'To be sent, but on no vehicle.',
  ],
  'shp.to_plan': ['Araca koy', 'Auf ein Fahrzeug', 'Put on a vehicle'],
  'shp.all_to_plan': ['Hepsini araca koy', 'Alle auf ein Fahrzeug', 'Put all on a vehicle'],
  'shp.all_toplan': ['Hepsini planla', 'Alle einplanen', 'Plan all'],
  'shp.move': ['Taşı', 'Verschieben', 'Move'],
  'shp.move_t': ['Başka plana taşı', 'In anderen Plan verschieben', 'Move to another plan'],
  'shp.err.choose': ['Bir plan seçin.', 'Bitte einen Plan wählen.', 'Choose a plan.'],

  'shp.empty_plan': ['Planda parça yok.', 'Der Plan ist leer.', 'The plan is empty.'],
  'shp.empty_plan_add': ['Boş. Parça ekleyin.', 'Noch leer. Fügen Sie Teile hinzu.', 'Still empty. Add parts.'],
  'shp.rm_sel': ['Seçilenleri çıkar', 'Auswahl entfernen', 'Remove selected'],
  'shp.rm_sel_q': [
    '{no} planından çıkarılsın mı? Parça: {n}',
    'Aus {no} entfernen? Teile: {n}',
    'Remove from {no}? Parts: {n}',
  ],
  'shp.rm_done': ['{no} planından çıkarılan: {n}', 'Aus {no} entfernt: {n}', 'Removed from {no}: {n}'],
  'shp.rm_none': ['Parça seçin.', 'Bitte Teile auswählen.', 'Select parts.'],

  'shp.add_parts': ['Parça ekle', 'Teile hinzufügen', 'Add parts'],
  'shp.add_t': ['{no}: parça ekle', '{no}: Teile hinzufügen', '{no}: add parts'],
  'shp.add_btn': ['Plana ekle', 'Hinzufügen', 'Add'],
  'shp.add_early': ['Atölyesi bitmemiş: {n}', 'Noch nicht fertig: {n}', 'Not finished yet: {n}'],
  'shp.add_none': ['Parça seçin.', 'Bitte Teile auswählen.', 'Select parts.'],
  'shp.add_empty': ['Planlanacak parça kalmadı.', 'Alles ist eingeplant.', 'Everything is planned.'],
  'shp.tab_ready': ['Hazır', 'Bereit', 'Ready'],
  'shp.tab_wait': ['Atölyede', 'In Arbeit', 'In the shop'],
  'shp.tab_oos': ['Hazır alınan', 'Zugekauft', 'Bought in'],
  'shp.tab_empty': ['Burada parça yok.', 'Hier ist nichts.', 'Nothing here.'],

  // The packages made from a plan.
  'shp.packs': ['Paketler: {l}', 'Packstücke: {l}', 'Packages: {l}'],
  'shp.pk_from': ['{no} paketini oluştur', 'Packstück {no} anlegen', 'Make package {no}'],
  'shp.pk_from_hint': [
    'Bu planın işaretli parçaları ve seçtiğiniz ürünler pakete girer.',
    'Enthält die angekreuzten Teile dieses Plans und gewählte Produkte.',
    'Takes this plan’s ticked parts and the products you chose.',
  ],
  'shp.pk_plan': ['Plan {no}', 'Plan {no}', 'Plan {no}'],
  'shp.pk_k_parts': ['Parça', 'Teile', 'Parts'],
  'shp.pk_k_t': ['Ton', 'Tonnen', 'Tonnes'],
  'shp.pk_k_pcs': ['Adet', 'Stück', 'Pieces'],
  'shp.pk_pdf': ['Liste', 'Ladeliste', 'List'],
  'shp.pk_open': ['Aç', 'Öffnen', 'Open'],
  'shp.pk_close': ['Kapat', 'Schließen', 'Close'],

  // The plan on paper.
  'shp.pdf': ['PDF', 'PDF', 'PDF'],
  'shp.pdf_parts': ['Yüklenecek parçalar', 'Zu verladende Teile', 'Parts to load'],
  'shp.m_load': ['Yük', 'Ladung', 'Load'],
  'shp.c_part': ['Parçalar', 'Teile', 'Parts'],
  'shp.c_name': ['Açıklama', 'Bezeichnung', 'Description'],
  'shp.c_qty': ['Adet', 'Menge', 'Qty'],
  'shp.c_kgu': ['kg / adet', 'kg / Stk.', 'kg each'],
  'shp.c_kg': ['Toplam kg', 'Gesamt kg', 'Total kg'],
  'shp.c_total': ['Toplam', 'Gesamt', 'Total'],
  'shp.sign_prep': ['Hazırlayan', 'Vorbereitet von', 'Prepared by'],
  'shp.sign_drv': ['Sürücü', 'Fahrer', 'Driver'],
  'shp.sign_recv': ['Teslim alan', 'Empfänger', 'Received by'],
};
