import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CONTROL, W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import type { ManagementHost } from '../host';
import type { BlockOf } from '../records';
import { BadgeTag } from './ManagementCard';

type Props = { host: ManagementHost; group: BlockOf<'group'>; children: ReactNode };

/** Blocks that belong together, which can be folded away. */
export function Group({ host, group, children }: Props) {
  const { title, sub, badge, c, link } = group;
  const [isOpen, setOpen] = useState(!!group.open);
  return (
    <View style={styles.group}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <TrText style={WT.bodyB}>{title}</TrText>
          {!!sub && <TrText style={WT.note}>{sub}</TrText>}
        </View>
        <BadgeTag badge={badge} level={c} />
        <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={18} />
      </Pressable>
      {!!link?.text && <MoreLink title={link.text} onPress={() => host.open(link)} style={styles.link} />}
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { overflow: 'hidden', borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.pan },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: CONTROL,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1, gap: 1 },
  link: { paddingHorizontal: 12, paddingBottom: 10 },
  body: { padding: 12, paddingTop: 4 },
});
