import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { MIcon } from '@/kit/MIcon';
import { W, WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import type { SiteHref } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { BlockCard } from './BlockCard';

type ListItem = {
  title: string;
  sub?: string;
  href: SiteHref;
  /** In a square before the title: how many, or an icon. */
  count?: number;
  icon?: string;
  late?: boolean;
  /** When it is due. */
  when?: string;
  /** The word that says what a press does. */
  action?: string;
};

type Props = Omit<ComponentProps<typeof BlockCard>, 'children' | 'flush'> & { items: ListItem[]; empty?: string };

/** A block of rows that lead on. */
export const ListBlock = ({ items, empty, ...card }: Props) => (
  <BlockCard {...card} flush>
    {items.length > 0 ? (
      items.map((item, i) => <Row key={i} item={item} isFirst={i === 0} />)
    ) : (
      <TrText style={[WT.text, styles.empty]}>{empty}</TrText>
    )}
  </BlockCard>
);

function Row({ item, isFirst }: { item: ListItem; isFirst: boolean }) {
  const { title, sub, href, count, icon, late, when, action } = item;
  const color = late ? W.red : W.indT;
  return (
    <RowLink
      {...{ title, sub, href, isFirst }}
      style={styles.row}
      left={
        (count !== undefined || icon) && (
          <View style={[styles.mark, late && styles.lateMark]}>
            {icon ? (
              <MIcon name={icon} size={20} color={color} />
            ) : (
              <TrText style={[styles.count, { color }]}>{count}</TrText>
            )}
          </View>
        )
      }
      right={
        <>
          {!!when && <TrText style={[styles.when, late && styles.lateWhen]}>{when}</TrText>}
          {!!action && <TrText style={styles.action}>{action}</TrText>}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, paddingHorizontal: 14 },
  empty: { paddingHorizontal: 14, paddingVertical: 16, color: W.mut },
  mark: {
    minWidth: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: W.r.ctl,
    backgroundColor: W.sel,
  },
  lateMark: { backgroundColor: W.redBg },
  count: face(F.cb, 18, 22, W.indT, true),
  when: face(F.csb, 13, 17, W.mut, true),
  lateWhen: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: W.r.pill,
    color: W.onTone,
    backgroundColor: W.red,
  },
  action: { ...WT.link, textDecorationLine: 'none' },
});
