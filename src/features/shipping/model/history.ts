import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';

// The server keeps the history as Turkish sentences. Each form stands here as it writes it, and as the others read it.

type Form = { tr: string; de: string; en: string /** Where a value looks different than in VALUES. */; only?: Values };
type Values = Record<string, string>;

const NUMBER = '[\\d.,]+';
const TONNES = `${NUMBER} t`;
const PLAN = 'SP-\\d+';
const ANY = '[^]+';

/** What can stand in a form's gaps, as patterns. */
const VALUES: Values = {
  no: '.+?',
  cap: TONNES,
  load: TONNES,
  n: NUMBER,
  got: NUMBER,
  parts: '\\d+',
  date: '[\\d.]+',
  who: '.*?',
  label: ANY,
  detail: ANY,
  items: ANY,
  plan: '(?: \\(.*?\\))?',
};

/** Gaps that hold a phrase of their own, or nothing. */
const PHRASES: Record<string, Form> = {
  early: {
    tr: ' — atölyesi bitmeden ({who})',
    de: ' — vor Werkstattabschluss ({who})',
    en: ' — before shop completion ({who})',
  },
  quantity: { tr: ' · {n} adet', de: ' · {n} Stk.', en: ' · {n} pcs' },
  std: { tr: ' + {n} adet standart ürün', de: ' + {n} Stk. Standardprodukte', en: ' + {n} standard products' },
  nosend: { tr: ' — sevk kaydı girilmeden', de: ' — ohne Versanderfassung', en: ' — without dispatch record' },
};

const PIECES = { de: 'Stk.', en: 'pcs' };

const VEHICLES: Record<string, string> = { Tır: 'tir', Kamyon: 'kamyon', Kamyonet: 'kamyonet', Diğer: 'diger' };

/** Gaps whose values hold Turkish words themselves. */
const WORDS: Record<string, (value: string, code: 'de' | 'en') => string> = {
  // "B-7 2 adet, B-8 1 adet"
  items: (value, code) => value.replace(/(\d) adet(?=,|$)/gm, `$1 ${PIECES[code]}`),
  // "Kamyonet · 1,2 t · 09.05.2030 · Regensburg"
  detail: value => value.replace(/^[^ ]+/, word => wt(`shp.veh.${VEHICLES[word]}`) || word),
};

/** The first that fits a whole sentence counts. */
const SENTENCES: Form[] = [
  {
    tr: 'Araç kapasitesi (tır) {cap} olarak değiştirildi',
    de: 'Fahrzeugkapazität (Sattelzug) auf {cap} geändert',
    en: 'Vehicle capacity (truck) changed to {cap}',
  },
  {
    tr: 'Sevkiyat planı {no} açıldı · {detail}',
    de: 'Versandplan {no} angelegt · {detail}',
    en: 'Shipment plan {no} created · {detail}',
    only: { no: PLAN },
  },
  {
    tr: 'Sevkiyat planı {no} değiştirildi · {detail}',
    de: 'Versandplan {no} geändert · {detail}',
    en: 'Shipment plan {no} changed · {detail}',
    only: { no: PLAN },
  },
  {
    tr: 'Sevkiyat planı {no} silindi · parçaları plandan çıktı',
    de: 'Versandplan {no} gelöscht · Teile aus dem Plan entfernt',
    en: 'Shipment plan {no} deleted · parts removed from the plan',
    only: { no: PLAN },
  },
  {
    tr: 'Sevkiyat planına alındı{plan}: {label} · {n} adet{early}',
    de: 'In Versandplanung übernommen{plan}: {label} · {n} Stk.{early}',
    en: 'Added to shipment plan{plan}: {label} · {n} pcs{early}',
  },
  {
    tr: 'Başka plana taşındı{plan}: {label} · {n} adet{early}',
    de: 'In anderen Plan verschoben{plan}: {label} · {n} Stk.{early}',
    en: 'Moved to another plan{plan}: {label} · {n} pcs{early}',
  },
  {
    tr: '{no} kapasite aşıldı: {load} / {cap} — yine de atandı ({who})',
    de: '{no} Kapazität überschritten: {load} / {cap} — trotzdem zugeordnet ({who})',
    en: '{no} capacity exceeded: {load} / {cap} — assigned anyway ({who})',
    only: { no: PLAN },
  },
  {
    tr: 'Plandan çıkarıldı (imalata geri alındı): {label}{quantity}',
    de: 'Aus dem Plan entfernt (zurück in die Fertigung): {label}{quantity}',
    en: 'Removed from plan (returned to fabrication): {label}{quantity}',
    only: { label: `${ANY}?` },
  },
  {
    tr: '{no} oluşturuldu{plan} · {parts} parça, {n} adet{std} · tahmini teslim {date}',
    de: '{no} erstellt{plan} · {parts} Teile, {n} Stk.{std} · voraussichtliche Lieferung {date}',
    en: '{no} created{plan} · {parts} parts, {n} pcs{std} · expected delivery {date}',
    only: { plan: `(?: \\(${PLAN}\\))?` },
  },
  {
    tr: '{no} sevk edildi (yola çıktı) · tahmini teslim {date}',
    de: '{no} versendet (unterwegs) · voraussichtliche Lieferung {date}',
    en: '{no} dispatched (on the way) · expected delivery {date}',
  },
  {
    tr: '{no} sevki geri alındı (hazırlık)',
    de: '{no} Versand zurückgenommen (Vorbereitung)',
    en: '{no} dispatch reversed (preparation)',
  },
  {
    tr: '{no} silindi · parçalar plana, standart ürünler stoğa döndü',
    de: '{no} gelöscht · Teile zurück im Plan, Standardprodukte zurück im Bestand',
    en: '{no} deleted · parts returned to plan, standard products returned to stock',
  },
  {
    tr: '{no} teslim alındı ({who}){nosend} — eksik: {items}',
    de: '{no} angenommen ({who}){nosend} — fehlend: {items}',
    en: '{no} received ({who}){nosend} — missing: {items}',
  },
  {
    tr: '{no} teslim alındı ({who}){nosend} — eksik yok',
    de: '{no} angenommen ({who}){nosend} — vollständig',
    en: '{no} received ({who}){nosend} — no shortages',
  },
  {
    tr: '{no} · {label} sonradan geldi · {got}/{n} ({who})',
    de: '{no} · {label} nachgeliefert · {got}/{n} ({who})',
    en: '{no} · {label} arrived later · {got}/{n} ({who})',
  },
  {
    tr: '{no} iptal edildi · parçalar atölyeye, standart ürünler stoğa döndü',
    de: '{no} storniert · Teile zurück in der Werkstatt, Standardprodukte zurück im Bestand',
    en: '{no} cancelled · parts returned to the workshop, standard products returned to stock',
  },
  {
    tr: '{no} teslimi geri alındı',
    de: '{no} Annahme zurückgenommen',
    en: '{no} receipt undone',
  },
  {
    tr: '{no} · {label} eksik bildirildi · {n} adet',
    de: '{no} · {label} als fehlend gemeldet · {n} Stk.',
    en: '{no} · {label} reported missing · {n} pcs',
  },
  {
    tr: '{no} · {label} yeniden gönderilecek · {n} adet',
    de: '{no} · {label} wird nachgesendet · {n} Stk.',
    en: '{no} · {label} to be sent again · {n} pcs',
  },
  {
    tr: '{no} · {label} paketten çıkarıldı · {n} adet',
    de: '{no} · {label} aus dem Packstück genommen · {n} Stk.',
    en: '{no} · {label} taken out of the package · {n} pcs',
  },
];

/** What a form looks like in the server's text. */
function pattern({ tr, only }: Form): string {
  const gap = (name: string) => {
    const phrase = PHRASES[name];
    return phrase ? `(?:${pattern(phrase).replace(/\?<\w+>/g, '?:')})?` : (only?.[name] ?? VALUES[name]);
  };
  return tr.replace(/[()+.]/g, '\\$&').replace(/\{(\w+)\}/g, (_, name) => `(?<${name}>${gap(name)})`);
}

const patterns = new Map<Form, RegExp>();

function patternOf(form: Form): RegExp {
  const known = patterns.get(form) ?? new RegExp(`^${pattern(form)}$`);
  patterns.set(form, known);
  return known;
}

/** A line of the history in the user's language; one of no known form stays as it is. */
export const shippingHistory = (text: string | null | undefined) => translated(text ?? '', SENTENCES);

function translated(text: string, forms: Form[]): string {
  const code = lang();
  if (code === 'tr') return text;
  for (const form of forms) {
    const found = patternOf(form).exec(text);
    if (!found) continue;
    return form[code].replace(/\{(\w+)\}/g, (_, name) => {
      const value = found.groups?.[name] ?? '';
      return PHRASES[name] ? translated(value, [PHRASES[name]]) : (WORDS[name]?.(value, code) ?? value);
    });
  }
  return text;
}
