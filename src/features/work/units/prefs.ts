import { store } from '@/core/deviceStore';
import { toNumber } from '@/core/figures';
import { LANGS, type Lang } from '@/core/texts';
import { percentText } from '@/core/written';
import type { QuickFilter } from './rows';

/** A percentage as the screens of the work write it: with a decimal where it has one. */
export const workPercent = (value: unknown, whole = false) => percentText(toNumber(value), whole ? 0 : 1);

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
