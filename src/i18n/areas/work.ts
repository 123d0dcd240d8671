import type { Dictionary } from '../format';

export const work: Dictionary = {
  'Henüz kaydedilmedi: {n}.': { de: 'Noch nicht gespeichert: {n}.', en: 'Not saved yet: {n}.' },
  'Girişi at': { de: 'Verwerfen', en: 'Discard' },

  'Henüz kontrol edilmedi': { de: 'Noch nichts geprüft', en: 'Nothing checked yet' },

  // Finishing a whole stage
  'Tüm adımlar': { de: 'Alle Schritte', en: 'All steps' },
  'Henüz gelmeyen {n} adet açık kalır.': {
    de: {
      one: '1 Stück ist noch nicht da und bleibt offen.',
      other: '{n} Stück sind noch nicht da und bleiben offen.',
    },
    en: { one: '1 piece isn’t there yet and stays open.', other: '{n} pieces aren’t there yet and stay open.' },
  },
  'Açık kalır: {l}': { de: 'Offen bleibt: {l}', en: 'Stays open: {l}' },

  // Passing on pieces that are held back
  'Açık NCR’si olan adet: {n}': {
    de: { one: '1 Stück hat eine offene NCR', other: '{n} Stück haben eine offene NCR' },
    en: { one: '1 piece has an open NCR', other: '{n} pieces have an open NCR' },
  },
  '{l}. Yine de bitti olarak kaydedilsin mi?': {
    de: '{l}. Trotzdem als fertig speichern?',
    en: '{l}. Save as done anyway?',
  },

  // Opening the steps of a finished part
  '{p}: {n} adet sevkiyat planından çıkacak': {
    de: { one: '{p}: 1 Stück fällt aus dem Versandplan', other: '{p}: {n} Stück fallen aus dem Versandplan' },
    en: { one: '{p}: 1 piece comes off the shipment plan', other: '{p}: {n} pieces come off the shipment plan' },
  },
  'Adımlar kapatılınca plana geri dönmez.': {
    de: 'Beim Schließen der Schritte kommt nichts zurück in den Plan.',
    en: 'Closing the steps puts nothing back on the plan.',
  },

  // The server refuses a change
  'Pay 0 ile 100 arasında bir sayı olmalı.': {
    de: 'Der Anteil muss eine Zahl von 0 bis 100 sein.',
    en: 'The share must be a number from 0 to 100.',
  },
  'Planlanacak parça yok: zaten planda, atölyede bitmemiş ya da açık NCR var.': {
    de: 'Nichts einzuplanen: schon im Versandplan, noch nicht fertig oder durch eine offene NCR gesperrt.',
    en: 'Nothing to plan: already planned, not finished yet, or held back by an open NCR.',
  },
  'Oran 0 ile 100 arasında bir sayı olmalı.': {
    de: 'Der Anteil muss eine Zahl von 0 bis 100 sein.',
    en: 'The share must be a number from 0 to 100.',
  },
  'Bu rapor değiştirilemez.': {
    de: 'Dieser Bericht kann nicht mehr geändert werden.',
    en: 'This report can no longer be changed.',
  },
  'Kapasite 0,5 ile 100 t arasında olmalı.': {
    de: 'Die Nutzlast muss zwischen 0,5 und 100 t liegen.',
    en: 'The capacity must be between 0.5 and 100 t.',
  },
  // Who did the work on a piece
  'Kayıttan çıkacaklar: {l}': { de: 'Aus dem Nachweis fallen: {l}', en: 'No longer on the record: {l}' },
  'Artık bu projenin ekibinde değiller. Yine de kaydedilsin mi?': {
    de: 'Sie gehören nicht mehr zum Team dieses Projekts. Trotzdem speichern?',
    en: 'They are no longer in this project’s team. Save anyway?',
  },

  // Tracking
  Rev: { de: 'Rev.', en: 'Rev.' },
};
