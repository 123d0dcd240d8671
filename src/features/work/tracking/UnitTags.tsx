import { StyleSheet, View } from 'react-native';
import { n0 } from '@/core/figures';
import { t } from '@/core/texts';
import { Tag } from '@/shell/kit/Tag';
import type { UnitOpenItems } from './records';

/** What is open on a part; nothing when there is nothing. */
export function UnitTags({ items }: { items?: UnitOpenItems }) {
  if (!items) return null;
  const { ncr, insp, rev, seq } = items;
  const tags = [
    ...ncr.map(text => ({ text, tone: 'bad' })),
    n0(insp) && { text: t('{n} denetim', { n: n0(insp) }), tone: 'prog' },
    rev && { text: t('Rev'), tone: 'soon' },
    n0(seq?.n) && { text: t('Bilerek geçildi {n}', { n: n0(seq?.n) }), tone: 'soon' },
  ].filter(tag => !!tag);
  if (!tags.length) return null;
  return (
    <View style={styles.tags}>
      {tags.map((tag, i) => (
        <Tag key={i} {...tag} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 } });
