import { StyleSheet, View } from 'react-native';
import { dotted, t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { Button } from './Button';
import { Row } from './Row';
import { WT } from './tables';

type Props = {
  /** From 1. */
  page: number;
  pages: number;
  onPage: (page: number) => unknown;
  /** How much there is on all pages: "1.204 Einträge". */
  count?: string;
  /** What the buttons say: of a log "Newer" and "Older". */
  names?: readonly [back: string, on: string];
};

/** Which page of a list this is, and the way to its neighbours. A single page shows only the count. */
export function Pager({ page, pages, onPage, count, names = [t('Önceki sayfa'), t('Sonraki sayfa')] }: Props) {
  const hasMore = pages > 1;
  const text = dotted(count, hasMore && t('Sayfa {p} / {n}', { p: page, n: pages }));
  const button = (title: string, to: number) => (
    <Button title={title} disabled={to < 1 || to > pages} onPress={() => onPage(to)} style={styles.button} />
  );
  return (
    <View style={styles.pager}>
      {text !== '' && <TrText style={WT.text}>{text}</TrText>}
      {hasMore && (
        <Row>
          {button(names[0], page - 1)}
          {button(names[1], page + 1)}
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ pager: { gap: 8 }, button: { flex: 1 } });
