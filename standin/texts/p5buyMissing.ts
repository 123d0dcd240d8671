import type { Texts } from './serverTexts';

/** What is missing on site, and the requests that are to bring it. */
export const p5buyMissing: Texts = {
  'ncr.miss_title': ['Eksik malzeme', 'Fehlendes Material', 'Missing material'],
  'ncr.miss_open_n': ['{n} açık', '{n} offen', '{n} open'],
  'ncr.miss_lead2': ['Şantiyeden bildirildi.', 'Von der Baustelle gemeldet.', 'Reported from site.'],
  'ncr.miss_show_done': ['Kapananları göster ({n})', 'Erledigte zeigen ({n})', 'Show closed ({n})'],
  'ncr.miss_hide_done': ['Kapananları gizle ({n})', 'Erledigte ausblenden ({n})', 'Hide closed ({n})'],
  'ncr.miss_open': ['açık', 'offen', 'open'],
  'ncr.miss_done': ['kapandı', 'erledigt', 'closed'],
  'ncr.miss_pr_new': ['Talep aç', 'Anfordern', 'Request it'],
  'ncr.miss_pr_made': ['Talep açıldı: {c}', 'Angefordert: {c}', 'Requested: {c}'],
  'ncr.miss_pr_ref': ['Talep no gir', 'Nr. eintragen', 'Enter number'],
  'ncr.miss_pr_ask': ['Talep numarası', 'Nummer der Anforderung', 'Request number'],
  'ncr.miss_close': ['Geldi', 'Ist da', 'It’s here'],
  'ncr.miss_close_q': ['Bu eksik giderildi mi?', 'Fehlt nichts mehr?', 'Is nothing missing any more?'],
  'pr.st.requested': ['istendi', 'angefordert', 'requested'],
  'pr.st.approved': ['onaylandı', 'freigegeben', 'approved'],
  'pr.st.ordered': ['sipariş edildi', 'bestellt', 'ordered'],
  'pr.st.delivered': ['geldi', 'geliefert', 'delivered'],
  'pr.st.rejected': ['reddedildi', 'abgelehnt', 'rejected'],
  'pr.st.cancelled': ['iptal', 'storniert', 'cancelled'],
};
