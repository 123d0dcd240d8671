import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/texts';
import { LARGE_LETTERS, letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { Button } from './Button';
import { Chips, type ChipsProps } from './Chips';
import type { Choice } from './choices';
import { Select, type SelectProps } from './Select';
import { SearchBox } from './TextField';
import { WT } from './tables';

// Each select has a type of values of its own.
// biome-ignore lint/suspicious/noExplicitAny: they are handed through untouched
type FilterSelect = SelectProps<any> & {
  /** With which it filters nothing: its first option, unless given. */
  usual?: Choice;
};

type Props<V extends Choice> = {
  selects?: FilterSelect[];
  search?: string;
  onSearch?: (text: string) => void;
  placeholder?: string;
  chips?: ChipsProps<V>['items'];
  chipValue?: ChipsProps<V>['value'];
  onChip?: (value: V) => void;
  chipsLabel?: string;
  /** Filters of the page's own, and how many of them are set. */
  children?: ReactNode;
  others?: number;
  /** Stands beside the search. */
  right?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** The filters at the top of a list: behind a button that counts them, where there is a search too. */
export function FilterBar<V extends Choice>({
  selects = [],
  search,
  onSearch,
  placeholder,
  chips = [],
  chipValue,
  onChip,
  chipsLabel,
  children,
  others = 0,
  right,
  style,
}: Props<V>) {
  const [isOpen, setOpen] = useState(false);
  const isFolded = !!onSearch && (selects.length > 0 || chips.length > 0 || !!children);
  const chosenSelects = selects.filter(
    ({ value, options, usual = options[0]?.[0] }) => value !== undefined && value !== usual,
  );
  const count = chosenSelects.length + [chipValue].flat().filter(Boolean).length + others;
  return (
    <View style={[styles.bar, style]}>
      {onSearch ? (
        <View style={styles.row}>
          <SearchBox
            value={search}
            onChangeText={onSearch}
            accessibilityLabel={placeholder}
            // Beside the button a longer hint would be cut.
            placeholder={isFolded && letterScale() > LARGE_LETTERS ? t('Ara…') : placeholder}
            style={styles.search}
          />
          {isFolded && (
            <Button
              iconRight
              kind={count ? 'chosen' : undefined}
              aria-expanded={isOpen}
              title={count ? `${t('Süzgeçler')} (${count})` : t('Süzgeçler')}
              onPress={() => setOpen(!isOpen)}
            />
          )}
          {right}
        </View>
      ) : (
        right
      )}
      {(isOpen || !isFolded) && (
        <>
          {selects.length > 0 && (
            <View style={styles.row}>
              {selects.map(({ usual, ...select }, i) => (
                <Select key={i} {...select} style={styles.select} />
              ))}
            </View>
          )}
          {chips.length > 0 && onChip && (
            <View style={styles.chips}>
              {!!chipsLabel && <TrText style={WT.h3}>{chipsLabel}</TrText>}
              <Chips items={chips} value={chipValue} onChange={onChip} />
            </View>
          )}
          {children}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 8, marginBottom: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  select: { flexGrow: 1, flexShrink: 1, flexBasis: '40%', minWidth: 120 * letterScale() },
  search: { flexGrow: 1, flexShrink: 1, flexBasis: 160 },
  chips: { gap: 6 },
});
