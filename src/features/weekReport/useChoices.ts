import { useStored } from '@/core/useStored';
import { REPORT_LANGS, type ReportKind, type ReportLang, type ReportSection } from './records';
import { REPORT_SECTION_DEFAULTS, storedSections } from './sections';

/** The report's language and sections. The phone keeps what the user has chosen: the language for each project. */
export function useChoices(pid: number, kind: ReportKind, usualLang: ReportLang) {
  const [lang, chooseLang] = useStored(`tavik_ir_lang_${pid}`);
  const [stored, storeSections] = useStored('tavik_ir_secs');
  const sections = storedSections(stored);
  return {
    lang: REPORT_LANGS.find(each => each === lang) ?? usualLang,
    secs: sections[kind] ?? REPORT_SECTION_DEFAULTS[kind],
    chooseLang: (next: ReportLang) => void chooseLang(next),
    chooseSections: (next: ReportSection[]) => void storeSections(JSON.stringify({ ...sections, [kind]: next })),
  };
}
