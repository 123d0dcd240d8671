import type { DocModel, UiText } from '@/shared/report/docModel';
import { here } from './device';

// The script has its own few texts: the app's dictionaries would make it ten times as large.

const LANGS = ['tr', 'de', 'en'] as const;
export type DocLang = (typeof LANGS)[number];

const TEXTS: Record<UiText | 'print', Record<DocLang, string>> = {
  print: { tr: 'Yazdır / PDF', de: 'Drucken / PDF', en: 'Print / PDF' },
  pdf_print: { tr: 'PDF / Yazdır', de: 'PDF / Drucken', en: 'PDF / Print' },
  close: { tr: 'Kapat', de: 'Schließen', en: 'Close' },
  pdf_file: { tr: 'PDF indir / paylaş', de: 'PDF herunterladen / teilen', en: 'Download / share PDF' },
  pdf_making: { tr: 'PDF hazırlanıyor …', de: 'PDF wird erstellt …', en: 'Preparing PDF …' },
  pdf_ready: { tr: 'PDF hazır: paylaş', de: 'PDF bereit: teilen', en: 'PDF ready: share' },
  pdf_fail: {
    tr: 'PDF oluşmadı, tekrar deneyin',
    de: 'PDF nicht erstellt, erneut versuchen',
    en: 'PDF not created, try again',
  },
};

const known = (lang?: string | null) => LANGS.find(each => each === lang);

export const docLang = ({ lang }: DocModel): DocLang => known(lang) ?? 'tr';

/** What the button above a page says, before anything has been done with it. */
export function barText(model: DocModel, isPhone: boolean): string {
  const lang = known(model.uiLang || here.TAVIK_SH?.lang) ?? docLang(model);
  return isPhone ? model.ui?.pdf_file || TEXTS.pdf_file[lang] : TEXTS.print[lang];
}

/** A button's text: the document's own, else the page's, else ours. */
export function uiText({ ui, uiLang }: DocModel, key: UiText): string {
  const { TK } = here;
  const common = `common.${key}`;
  const ofPage = TK?.t?.(common);
  const lang = TK?.lang || uiLang || here.document?.documentElement.lang;
  return ui?.[key] || (ofPage !== common && ofPage) || TEXTS[key][known(lang) ?? 'de'];
}
