import type { Texts } from './serverTexts';

/** Certificates that a project needs and lacks. */
export const cg: Texts = {
  'cg.title': ['Eksik sertifikalar', 'Fehlende Nachweise', 'Missing certificates'],
  'cg.sub_all': ['Atölye ve şantiye', 'Werkstatt und Baustelle', 'Shop and site'],
  'cg.sub_shop': ['Atölye', 'Werkstatt', 'Shop'],
  'cg.sub_site': ['Şantiye', 'Baustelle', 'Site'],
  'cg.n_open': ['{n} açık', '{n} offen', '{n} open'],
  'cg.n_req': ['{n} talep gönderildi', '{n} angefordert', '{n} requested'],
  'cg.register': ['Sertifikalar', 'Nachweise', 'Certificates'],
  'cg.area.shop': ['atölye', 'Werkstatt', 'shop'],
  'cg.area.site': ['şantiye', 'Baustelle', 'site'],
  'cg.req_flag': ['talep edildi', 'angefordert', 'requested'],
  'cg.k.short': ['Az', 'Zu wenige', 'Too few'],
  'cg.k.missing': ['Yok', 'Fehlt', 'Missing'],
  'cg.k.expired': ['Süresi doldu', 'Abgelaufen', 'Expired'],
  'cg.k.soon': ['Bitiyor', 'Läuft ab', 'Expiring'],
  'cg.line.short': ['{m} kişi gerekli, {h} kişide var', '{m} nötig, {h} vorhanden', '{m} needed, {h} held'],
  'cg.line.missing': ['sertifika yok', 'kein Nachweis', 'no certificate'],
  'cg.line.expired': ['{d} tarihinde bitti', 'abgelaufen am {d}', 'expired on {d}'],
  'cg.line.soon': ['{d} tarihine kadar geçerli', 'gültig bis {d}', 'valid until {d}'],
  'cg.more': ['Tümünü göster ({n})', 'Alle {n} anzeigen', 'Show all {n}'],
  'cg.less': ['Daha az göster', 'Weniger anzeigen', 'Show fewer'],
  'cg.ok': [
    'Gerekli sertifikaların hepsi var.',
    'Alle nötigen Nachweise liegen vor.',
    'All required certificates are held.',
  ],
  'cg.none_req': [
    'Bu projede sertifika istenmiyor.',
    'Für dieses Projekt sind keine Nachweise verlangt.',
    'This project requires no certificates.',
  ],
};
