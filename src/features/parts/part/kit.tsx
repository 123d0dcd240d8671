import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { dotted, t } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { WIcon, type WIconName } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { useBusyPress } from '@/ui/useBusyPress';
import { usePart } from './host';

/** To an outside viewer the server tells only a part of it: where he reads of none, "none" would be wrong. */
export function Told({ n, children }: { n: number; children: ReactNode }) {
  const { isTold } = usePart();
  return n || isTold ? children : null;
}

/** A step's or an event's colour. */
export const Dot = ({ color }: { color?: string | null }) => (
  <View style={[styles.dot, { backgroundColor: color || W.mut }]} />
);

type ListRowProps = {
  /** A number or code, and a name after it. */
  id?: string | null;
  title?: string | null;
  sub?: ReactNode;
  right?: ReactNode;
  onPress?: () => void;
  /** No rule above it. */
  first?: boolean;
};

export function ListRow({ id, title, sub, right, onPress, first }: ListRowProps) {
  const content = (
    <>
      <View style={styles.texts}>
        {!!(id || title) && (
          <TrText style={WT.body}>
            {!!id && <TrText style={WT.id}>{id}</TrText>}
            {!!id && !!title && '  '}
            {!!title && <TrText style={styles.title}>{title}</TrText>}
          </TrText>
        )}
        {typeof sub === 'string' ? !!sub && <TrText style={WT.note}>{sub}</TrText> : sub}
      </View>
      {right && <View>{right}</View>}
      {onPress && <WIcon name="next" color={W.mut} />}
    </>
  );
  const frame = [styles.row, !first && styles.ruled];
  if (!onPress) return <View style={frame}>{content}</View>;
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [frame, pressed && styles.pressed]}>
      {content}
    </Pressable>
  );
}

type EntryProps = {
  icon: WIconName;
  color: string;
  pills?: ReactNode;
  who?: string | null;
  at?: string;
  onDelete?: () => unknown;
  children?: ReactNode;
};

/** A note, a check, a report or an inspection in a list. */
export const Entry = ({ icon, color, pills, who, at, onDelete, children }: EntryProps) => (
  <View style={styles.entry}>
    <View style={[styles.badge, { borderColor: color }]}>
      <WIcon name={icon} size={17} color={color} />
    </View>
    <View style={styles.content}>
      {pills && <View style={styles.pills}>{pills}</View>}
      {children}
      <View style={styles.foot}>
        <TrText style={[WT.note, styles.by]}>{dotted(who, at)}</TrText>
        {onDelete && <DeleteButton onDelete={onDelete} />}
      </View>
    </View>
  </View>
);

function DeleteButton({ onDelete }: { onDelete: () => unknown }) {
  const { isBusy, press } = useBusyPress(onDelete);
  return (
    <Pressable
      role="button"
      aria-label={t('Kaydı sil')}
      aria-busy={isBusy}
      hitSlop={12}
      onPress={press}
      style={styles.delete}
    >
      <WIcon name="trash" size={17} color={isBusy ? W.ln : W.mut} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  dot: { width: 10, height: 10, borderRadius: 5 },
  row: {
    flexDirection: 'row',
    // What stands at the right goes below where it would leave the texts no room.
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 10,
    rowGap: 4,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  ruled: { borderTopWidth: 1, borderTopColor: W.ln2 },
  pressed: { backgroundColor: W.press },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 150, gap: 4 },
  title: { fontFamily: F.sb },
  entry: { flexDirection: 'row', gap: 10 },
  badge: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 16 },
  content: { flex: 1, gap: 6 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  by: { flexShrink: 1 },
  delete: { padding: 6 },
});
