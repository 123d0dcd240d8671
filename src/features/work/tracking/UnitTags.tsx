import { createContext, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import type { OpenItemsMap } from './records';

/** What is open on the parts around. It is asked for again after each change, and then draws only the tags again. */
export const OpenItems = createContext<OpenItemsMap['units']>({});

/** What is open on a part, by its key; nothing when there is nothing. */
export function UnitTags({ unit }: { unit: string }) {
  const items = useContext(OpenItems)[unit];
  if (!items) return null;
  const { ncr, insp, rev, seq } = items;
  const tags = [
    ...ncr.map(text => ({ text, tone: 'bad' })),
    toNumber(insp) && { text: t('{n} denetim', { n: toNumber(insp) }), tone: 'prog' },
    rev && { text: t('Rev'), tone: 'soon' },
    toNumber(seq?.n) && { text: t('Bilerek geçildi {n}', { n: toNumber(seq?.n) }), tone: 'soon' },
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
