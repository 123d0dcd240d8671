import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { MIcon } from '@/kit/MIcon';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import type { MenuLink } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';

type Props = {
  /** One of the menu icons. */
  icon: string;
  title: string;
  count?: number;
  /** The count is a bad one. */
  bad?: boolean;
  /** At the right of the head. */
  link?: MenuLink;
  /** Less weight than the cards with work to do. */
  quiet?: boolean;
  /** The rows reach the card's edges and bring their own inset. */
  flush?: boolean;
  children: ReactNode;
};

/** One block of the home screen. */
export function BlockCard({ icon, title, count, bad, link, quiet, flush, children }: Props) {
  return (
    <View style={styles.card}>
      <View style={[styles.head, quiet && styles.quietHead]}>
        <MIcon name={icon} size={20} color={quiet ? W.mut : W.indT} />
        <TrText role="heading" style={[WT.h2, styles.title]}>
          {title}
        </TrText>
        {count !== undefined && <Tag text={String(count)} tone={bad ? 'bad' : undefined} style={styles.count} />}
        <View style={styles.space} />
        {link && <MoreLink title={link.label} href={link.href} style={styles.link} />}
      </View>
      <View style={!flush && styles.inset}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  head: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderBottomWidth: 2,
    borderBottomColor: W.acc,
  },
  quietHead: { borderBottomWidth: 1, borderBottomColor: W.ln },
  title: { flexShrink: 1 },
  count: { alignSelf: 'center' },
  space: { flex: 1 },
  // Together with its touch margin 44 points high.
  link: { paddingVertical: 5 },
  inset: { paddingHorizontal: 14, paddingVertical: 12 },
});
