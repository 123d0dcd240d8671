import { store } from '@/core/deviceStore';
import { num } from '@/core/numbers';
import { LANGS, type Lang, pc } from '@/core/texts';
import type { QuickFilter } from './rows';

/** A percentage as the screens of the work write it: with a decimal where it has one. */
export function workPercent(value: unknown, whole = false): string {
  const rounded = whole ? Math.round(Number(value)) : Math.round(Number(value) * 10) / 10;
  return pc(num(rounded, Number.isInteger(rounded) ? 0 : 1));
}

const QUICK_KEY = 'hg_work_f';

/** The quick filter that was chosen last on this phone. */
export function workQuick(): QuickFilter {
  try {
    const { quick } = JSON.parse(store.getNow(QUICK_KEY) || '{}');
    return ['half', 'open', 'done'].includes(quick) ? quick : '';
  } catch {
    return '';
  }
}

export const rememberWorkQuick = (quick: QuickFilter) => store.set(QUICK_KEY, JSON.stringify({ quick }));

const SHEET_KEY = 'tavik_hgs_lang';

/** The language in which work sheets were printed last on this phone. */
export function workSheetLanguage(fallback: Lang): Lang {
  const kept = store.getNow(SHEET_KEY);
  return LANGS.find(([code]) => code === kept)?.[0] ?? fallback;
}

export const rememberWorkLanguage = (code: Lang) => store.set(SHEET_KEY, code);
