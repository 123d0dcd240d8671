/*
 * Translates units of measure by a table: the spellings on the left of a row lead to one name for
 * each language.
 */
import type { DocLang } from './uiTexts';

/**
 * Spellings are split at commas and compared whole, so they stand in lower case without blanks
 * around the commas.
 */
const UNITS: [written: string, Record<DocLang, string>][] = [
  ['adet,stk,st,st.,stück,stueck,pcs,pc,ea,ad', { tr: 'adet', de: 'Stk', en: 'pcs' }],
  ['takım,takim,satz,set', { tr: 'takım', de: 'Satz', en: 'set' }],
  ['gün,gun,tag,tage,day,days', { tr: 'gün', de: 'Tag', en: 'day' }],
  ['hafta,woche,wochen,week,weeks', { tr: 'hafta', de: 'Woche', en: 'week' }],
  ['levha,tafel,blech,sheet', { tr: 'levha', de: 'Tafel', en: 'sheet' }],
  ['paket,packung,pack', { tr: 'paket', de: 'Paket', en: 'pack' }],
  ['makara,rolle,spule,reel', { tr: 'makara', de: 'Rolle', en: 'reel' }],
  ['litre,liter,l', { tr: 'litre', de: 'Liter', en: 'litre' }],
  ['hizmet,leistung,service', { tr: 'hizmet', de: 'Leistung', en: 'service' }],
  ['tüp,tup,tube', { tr: 'tüp', de: 'Tube', en: 'tube' }],
  ['sefer,fahrt,trip', { tr: 'sefer', de: 'Fahrt', en: 'trip' }],
  ['boy (6 m),stab (6 m),bar (6 m)', { tr: 'boy (6 m)', de: 'Stab (6 m)', en: 'bar (6 m)' }],
  ['boy (12 m),stab (12 m),bar (12 m)', { tr: 'boy (12 m)', de: 'Stab (12 m)', en: 'bar (12 m)' }],
];

/** A unit as it is called in a language, however it was written; one that isn't known stays. */
export function unit(text: string | null | undefined, lang: string): string {
  const written = (text ?? '').trim();
  const [, names] = UNITS.find(([forms]) => forms.split(',').includes(written.toLocaleLowerCase('tr-TR'))) ?? [];
  return names ? (names[lang as DocLang] ?? names.de) : written;
}
