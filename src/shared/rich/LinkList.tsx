import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import type { SiteHref } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { RowLink } from './RowLink';

export type LinkRow = {
  key?: string | number;
  title: string;
  sub?: string;
  href?: SiteHref;
  /** Wins over the link. */
  onPress?: () => void;
  /** In a box before the title, which is red when `bad`. */
  badge?: string | number | null;
  bad?: boolean;
  right?: ReactNode;
  /** Muted at the right end, when nothing else stands there. */
  ctx?: string;
};

export const LinkList = ({ rows }: { rows: readonly LinkRow[] }) => (
  <View>
    {rows.map(({ key, badge, bad, right, ctx, ...row }, i) => (
      <RowLink
        key={key ?? i}
        {...row}
        isFirst={i === 0}
        left={badge != null && <Badge text={badge} isBad={bad} />}
        right={right ?? (!!ctx && <TrText style={WT.note}>{ctx}</TrText>)}
      />
    ))}
  </View>
);

const Badge = ({ text, isBad }: { text: string | number; isBad?: boolean }) => (
  <View style={[styles.badge, isBad && styles.badBadge]}>
    <TrText style={[styles.figure, isBad && styles.badFigure]}>{text}</TrText>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    minWidth: 34,
    alignItems: 'center',
    paddingHorizontal: 6,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  badBadge: { borderColor: W.redLn, backgroundColor: W.redBg },
  figure: face(F.cb, 16, 20, W.ink, true),
  badFigure: { color: W.red },
});
