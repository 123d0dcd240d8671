import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W } from '@/kit/tables';
import type { ManagementHost } from '../host';
import { tagTone } from '../levels';
import type { Badge, BlockLink, Chip, Pill } from '../records';

type CardProps = {
  host: ManagementHost;
  /** Where a press leads, if anywhere. */
  link?: BlockLink;
  isOn?: boolean | null;
  isQuiet?: boolean | null;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** One thing of a block, in a frame that can be pressed where it leads on. */
export function ManagementCard({ host, link, isOn, isQuiet, style, children }: CardProps) {
  const look = [styles.card, isQuiet && styles.quiet, isOn && styles.chosen, style];
  if (!link?.q && !link?.href) return <View style={look}>{children}</View>;
  return (
    <Pressable
      role="button"
      aria-selected={isOn ?? undefined}
      onPress={() => host.open(link)}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

export const BadgeTag = ({ badge, level }: { badge?: Badge | null; level?: string | null }) =>
  badge ? <Tag text={String(badge.n)} tone={tagTone(badge.c || level)} style={styles.tag} /> : null;

export const ChipTag = ({ chip }: { chip?: Chip | null }) =>
  chip ? <Tag text={chip.text} tone={tagTone(chip.c)} style={styles.tag} /> : null;

export const PillTag = ({ pill }: { pill?: Pill | null }) =>
  pill ? <Tag text={pill.text} tone={tagTone(pill.lv)} style={styles.tag} /> : null;

/** In a list each says what it is about. */
export const Pills = ({ pills }: { pills?: Pill[] | null }) =>
  pills?.length ? (
    <Row style={styles.pills}>
      {pills.map(({ a, text, lv }, i) => (
        <Tag key={i} text={a ? `${a} · ${text}` : text} tone={tagTone(lv)} />
      ))}
    </Row>
  ) : null;

const styles = StyleSheet.create({
  card: {
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  quiet: { backgroundColor: W.quiet },
  chosen: { borderColor: W.indT },
  pressed: { backgroundColor: W.press },
  pills: { gap: 6, paddingTop: 2 },
  // Beside a text, not under it.
  tag: { alignSelf: 'center' },
});
