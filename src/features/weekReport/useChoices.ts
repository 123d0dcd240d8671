import { useState } from 'react';
import { store } from '@/core/deviceStore';
import { REPORT_LANGS, type ReportKind, type ReportLang } from './records';
import { REPORT_SECTION_DEFAULTS, type ReportSection, storedSections } from './sections';

const SECTIONS = 'tavik_ir_secs';

/** The report's language and sections. The phone keeps what the user has chosen: the language for each project. */
export function useChoices(pid: number, kind: ReportKind, usualLang: ReportLang) {
  const langKey = `tavik_ir_lang_${pid}`;
  const [chosenLang, setLang] = useState(() => REPORT_LANGS.find(each => each === store.getNow(langKey)));
  const [sections, setSections] = useState(() => storedSections(store.getNow(SECTIONS)));

  function chooseLang(next: ReportLang) {
    setLang(next);
    store.set(langKey, next);
  }

  function chooseSections(next: ReportSection[]) {
    const choice = { ...sections, [kind]: next };
    setSections(choice);
    store.set(SECTIONS, JSON.stringify(choice));
  }

  return {
    lang: chosenLang ?? usualLang,
    secs: sections[kind] ?? REPORT_SECTION_DEFAULTS[kind],
    chooseLang,
    chooseSections,
  };
}
