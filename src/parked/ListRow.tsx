import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/Icon';
import { Muted, Txt } from '@/ui/Txt';
import { C, RAD, S } from '@/ui/theme';

type Props = {
  title?: string;
  /** The mark of a thing, before its title. */
  id?: string;
  sub?: ReactNode;
  left?: ReactNode;
  right?: ReactNode;
  onPress?: () => void;
  /** By default a row that can be pressed has one. */
  chevron?: boolean;
  selected?: boolean;
  /** Below the row's line. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** A row of a `List`. */
export function ListRow({ title, id, sub, left, right, onPress, selected, children, style, ...props }: Props) {
  const { chevron = !!onPress } = props;
  const rowStyle = [styles.row, selected && styles.selected, style];
  const content = (
    <>
      <View style={styles.content}>
        {left}
        <View style={styles.texts}>
          {(id || title) && (
            <Txt v="bodyB" numberOfLines={2}>
              {id && <Txt v="id">{title ? `${id}  ` : id}</Txt>}
              {title}
            </Txt>
          )}
          {typeof sub === 'string' ? sub && <Muted numberOfLines={2}>{sub}</Muted> : sub}
        </View>
        {right}
        {chevron && <Icon name="chevron-right" color={C.mut} />}
      </View>
      {children}
    </>
  );
  if (!onPress) return <View style={rowStyle}>{content}</View>;
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [rowStyle, pressed && styles.pressed]}>
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, paddingVertical: S.cy, justifyContent: 'center' },
  selected: { marginHorizontal: -8, paddingHorizontal: 8, backgroundColor: C.sel, borderRadius: RAD.ctl },
  pressed: { backgroundColor: C.press },
  content: { flexDirection: 'row', alignItems: 'center', gap: S.md },
  texts: { flex: 1, gap: 2 },
});
