import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { foldTr } from '@/core/order';
import { t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { Search } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { useRevealed } from '@/ui/keyboard';
import { Muted, Txt } from '@/ui/Txt';
import { C, RAD, S } from '@/ui/theme';
import { useOnlyOneOpen } from '@/ui/useOnlyOneOpen';

/** From so many on they are searched. */
const MANY = 8;

const MOST_ROWS = 40;

type Props = { label?: string; value: number; options: readonly Option<number>[]; onChange: (value: number) => void };

/** One of many, in a list that opens in place and can be searched. */
export function PickList({ label, value, options, onChange }: Props) {
  const [isOpen, setOpen] = useOnlyOneOpen();
  const [query, setQuery] = useState('');
  const column = useRevealed(isOpen);
  const chosen = options.find(([option]) => option === value)?.[1];
  const shown = chosen ?? t('Seç');
  const wanted = foldTr(query.trim());
  const found = isOpen ? options.filter(([, name]) => foldTr(name).includes(wanted)) : [];

  function choose(option: number) {
    setOpen(false);
    setQuery('');
    onChange(option);
  }

  return (
    <View ref={column} style={styles.column}>
      {label && <Muted>{label}</Muted>}
      <Pressable
        role="button"
        aria-label={label ? `${label}: ${shown}` : shown}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [styles.row, styles.box, pressed && styles.pressed]}
      >
        <Txt style={[styles.text, !chosen && { color: C.ph }]}>{shown}</Txt>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
      </Pressable>
      {isOpen && (
        <View style={styles.list}>
          {options.length >= MANY && <Search value={query} onChangeText={setQuery} style={styles.search} />}
          <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.scroll}>
            {found.slice(0, MOST_ROWS).map(([option, name]) => (
              <Pressable
                key={option}
                role="radio"
                aria-checked={option === value}
                onPress={() => choose(option)}
                style={({ pressed }) => [styles.row, option === value && styles.chosen, pressed && styles.pressed]}
              >
                <Txt style={styles.text}>{name}</Txt>
                {option === value && <Icon name="check" />}
              </Pressable>
            ))}
            {!found.length && <Muted style={styles.none}>{t('Bulunamadı.')}</Muted>}
          </ScrollView>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: S.hair },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: S.sm,
    minHeight: S.touch,
    paddingHorizontal: S.md,
    paddingVertical: S.sm,
  },
  box: { backgroundColor: C.pan, borderWidth: 1, borderColor: C.fld, borderRadius: RAD.ctl },
  pressed: { backgroundColor: C.press },
  chosen: { backgroundColor: C.sel },
  text: { flex: 1 },
  list: { backgroundColor: C.pan, borderWidth: 1, borderColor: C.ln, borderRadius: RAD.ctl },
  search: { padding: S.sm },
  scroll: { flexGrow: 0, maxHeight: 288 },
  none: { padding: S.md },
});
