import { dotted, t } from './texts';

/**
 * That somebody else has saved a record, and what of it is new, for `tell` of `decide`. `words` are all that a user may read
 * of it, the same number for every record.
 */
export function savedMeanwhile<Row>(
  words: (row: Row) => Parameters<typeof dotted>,
  shown: Row | undefined,
  now: Row | undefined,
): string {
  if (!now) return t('Bu kayıt artık yok.');
  const before = shown ? words(shown) : [];
  return dotted(t('Bu arada başkası kaydetti'), ...words(now).filter((text, place) => text !== before[place]));
}
