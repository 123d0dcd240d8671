import { readForm } from './form';
import { HOURS } from './hours';
import { PARTS } from './parts';
import { PEOPLE } from './people';
import { PROJECT } from './project';
import { QUALITY } from './quality';
import { SETUP } from './setup';

const read = [QUALITY, HOURS, PEOPLE, PARTS, SETUP, PROJECT]
  .flat()
  .map(([family, contexts, turkish, de, en, fits]) => ({
    family,
    contexts: contexts.split(' '),
    ...readForm(turkish),
    texts: [de, en] as const,
    fits,
  }));

type HistoryPattern = (typeof read)[0];

/** By "module/kind of record/action"; the first one that fits counts. */
export const HISTORY_PATTERNS = new Map<string, HistoryPattern[]>();

for (const pattern of read) {
  for (const context of pattern.contexts) {
    HISTORY_PATTERNS.set(context, [...(HISTORY_PATTERNS.get(context) ?? []), pattern]);
  }
}
