import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { LINK_MARGIN } from '@/ui/theme';

type Props = { title: string; startsOpen?: boolean; children: ReactNode };

/** Fields that are seldom needed, folded away under a line that names them. */
export function FoldedFields({ title, startsOpen, children }: Props) {
  const [isOpen, setOpen] = useState<boolean | undefined>(startsOpen || undefined);
  return (
    <>
      <Pressable
        role="button"
        aria-expanded={!!isOpen}
        hitSlop={LINK_MARGIN}
        onPress={() => setOpen(!isOpen)}
        style={styles.line}
      >
        <WIcon name={isOpen ? 'chev-down' : 'next'} size={15} />
        <TrText numberOfLines={1} style={[WT.link, styles.title]}>
          {title}
        </TrText>
      </Pressable>
      {/* Once opened they stay, only out of sight: a photo may be on its way. */}
      {isOpen !== undefined && <View style={isOpen ? styles.fields : styles.hidden}>{children}</View>}
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { flexShrink: 1, textDecorationLine: 'none' },
  fields: { gap: 14 },
  hidden: { display: 'none' },
});
