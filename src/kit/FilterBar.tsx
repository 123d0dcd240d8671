import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { Chips, type ChipsProps } from './Chips';
import type { Choice } from './choices';
import { Select, type SelectProps } from './Select';
import { SearchBox } from './TextField';
import { WT } from './tables';

type Props<V extends Choice> = {
  // Each select has a type of values of its own.
  // biome-ignore lint/suspicious/noExplicitAny: they are handed through untouched
  selects?: SelectProps<any>[];
  search?: string;
  onSearch?: (text: string) => void;
  placeholder?: string;
  chips?: ChipsProps<V>['items'];
  chipValue?: ChipsProps<V>['value'];
  onChip?: (value: V) => void;
  chipsLabel?: string;
  /** Stands beside the search. */
  right?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** The filters at the top of a list. */
export function FilterBar<V extends Choice>({
  selects = [],
  search,
  onSearch,
  placeholder,
  chips = [],
  chipValue,
  onChip,
  chipsLabel,
  right,
  style,
}: Props<V>) {
  return (
    <View style={[styles.bar, style]}>
      {selects.length > 0 && (
        <View style={styles.row}>
          {selects.map((select, i) => (
            <Select key={i} {...select} style={styles.select} />
          ))}
        </View>
      )}
      {onSearch ? (
        <View style={[styles.row, styles.level]}>
          <SearchBox
            value={search}
            onChangeText={onSearch}
            placeholder={placeholder}
            style={[styles.search, right != null && styles.besideRight]}
          />
          {right}
        </View>
      ) : (
        right
      )}
      {chips.length > 0 && onChip && (
        <View style={styles.chips}>
          {!!chipsLabel && <TrText style={WT.h3}>{chipsLabel}</TrText>}
          <Chips items={chips} value={chipValue} onChange={onChip} dashed />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 8, marginBottom: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  level: { alignItems: 'flex-end' },
  select: { flexGrow: 1, flexShrink: 1, flexBasis: '40%', minWidth: 120 * letterScale() },
  search: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  besideRight: { flexBasis: 210 },
  chips: { gap: 6 },
});
