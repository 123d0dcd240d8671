import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { openHref } from '@/shell/links/openHref';
import type { SiteHref } from '@/shell/nav/records';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';

type Props = {
  title: string;
  sub?: string | null;
  /** Of `sub`: one, unless its end matters as much as its beginning. */
  subLines?: number;
  /** Opens under the row's title. */
  href?: SiteHref | null;
  /** In place of the link. */
  onPress?: () => void;
  /** Before the texts. */
  left?: ReactNode;
  /** After them. */
  right?: ReactNode;
  /** The first row of a list has no line above it. */
  isFirst?: boolean;
  /** It was opened last: whoever comes back finds it on screen. */
  isSought?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A row of a list that leads somewhere. */
export function RowLink({ title, sub, subLines = 1, href, onPress, left, right, isFirst, isSought, style }: Props) {
  const leads = !!(onPress || href);
  const row = useRevealed(!!isSought);
  return (
    <Pressable
      ref={row}
      role="link"
      disabled={!leads}
      onPress={onPress ?? (() => openHref(href, title))}
      style={({ pressed }) => [styles.row, !isFirst && styles.line, pressed && styles.pressed, style]}
    >
      {left}
      <View style={styles.texts}>
        <TrText numberOfLines={2} style={WT.bodyB}>
          {title}
        </TrText>
        {!!sub && (
          <TrText numberOfLines={subLines} style={WT.note}>
            {sub}
          </TrText>
        )}
      </View>
      {right}
      {leads && <WIcon name="next" size={16} color={W.mut} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1 },
});
