import { t } from '@/core/texts';

/**
 * Before a save: what somebody else has written in the same text since it was shown is not replaced unseen. The form
 * shows it in a `NewerNote`; the next try goes through.
 */
export function stopAtNewer<T extends object>(typed: Partial<T>, shown: T, latest: T, texts: readonly (keyof T)[]) {
  const isNewer = texts.some(name => {
    const [now, ...known] = [latest, shown, typed].map(form => String(form[name]).trim());
    return name in typed && !known.includes(now as string);
  });
  if (isNewer) throw new Error(t('Bu arada başkası kaydetti'));
}
