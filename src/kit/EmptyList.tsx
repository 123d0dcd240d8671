import { t } from '@/core/texts';
import { Button } from './Button';
import { EmptyText } from './notices';

/** Each list says what can be true of it; null for what can't. */
type Props = {
  /** Nothing has been entered yet; where there is one, with the next step. */
  none: string;
  /** There are some, and the user's filter hides them. The view that the page opens with is no filter. */
  noMatch: string | null;
  /** There are some, and nothing is left to do. */
  done: string | null;
  /** Takes the filter back. */
  onClear?: () => void;
} & (
  | { noMatch: null; done: null }
  /** Whether there are any without the filter, those that are done included. */
  | { noMatch: null; hasAny: boolean }
  | { done: null; hasAny: boolean }
  | { hasAny: boolean; isFiltered: boolean }
);

/** In place of an empty list: nothing that nobody did is praised, and no filter blamed that nobody set. */
export function EmptyList({ none, noMatch, done, onClear, ...list }: Props) {
  const hasAny = 'hasAny' in list && list.hasAny;
  const isFiltered = 'isFiltered' in list ? list.isFiltered : done === null;
  const isHidden = hasAny && isFiltered;
  return (
    <>
      <EmptyText>{isHidden ? noMatch : hasAny ? done : none}</EmptyText>
      {isHidden && onClear && (
        <Button
          kind="ghost"
          title={t('Süzgeçleri temizle')}
          onPress={onClear}
          style={{ alignSelf: 'center', marginTop: -24 }}
        />
      )}
    </>
  );
}
