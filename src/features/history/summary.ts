import type { Lang } from '@/core/texts';
import { filled, inWords } from './phrases/form';
import { HISTORY_PATTERNS } from './phrases/patterns';
import { wordIn } from './phrases/words';
import { fromValues, HISTORY_STRUCTURED, responsible } from './rebuilt';
import type { HistoryEntry } from './records';

/** From here on the server may have cut a summary off. */
const LONGEST = 500;

type Message = {
  /** Which phrase it is; null when none is known. */
  family: string | null;
  text: string;
};

/** What the server has written of a change, in the reader's language as far as the phrase is known, else as it stands. */
export function historyMessage(entry: HistoryEntry, code: Lang = 'tr'): Message {
  const summary = String(entry.summary ?? '');
  // A character of two halves counts once.
  const known = [...summary].length < LONGEST ? translated(entry, summary, code) : undefined;
  return { family: known?.family ?? null, text: (code !== 'tr' && known?.text) || summary };
}

export const historySummary = (entry: HistoryEntry, code: Lang) => historyMessage(entry, code).text;

function translated(entry: HistoryEntry, summary: string, code: Lang): Message | undefined {
  const { module, entity, action } = entry;
  const context = `${module}/${entity}/${action}`;
  if (/^setup\/resp\/(create|update|delete)$/.test(context)) {
    const text = responsible(entry, summary, code);
    return text === undefined ? undefined : { family: 'setup_responsible', text };
  }
  const titles = HISTORY_STRUCTURED[context];
  if (titles) {
    const text = fromValues(entry, summary, titles, code);
    return text === undefined ? undefined : { family: `structured_${entity}`, text };
  }
  for (const { family, pattern, kinds, texts, fits } of HISTORY_PATTERNS.get(context) ?? []) {
    const pieces = pattern.exec(summary);
    if (!pieces || (fits && !fits(pieces, entry))) continue;
    const words = pieces.map((piece, i) => inWords(piece, kinds[i - 1] ?? '', code));
    return { family, text: filled(wordIn(code, texts), words) };
  }
  return undefined;
}
