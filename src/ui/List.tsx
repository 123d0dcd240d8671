import { Children, isValidElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { C } from './theme';

/** Rows with a thin line between them. For the few rows of a card: a long list is a FlashList. */
export const List = ({ children }: { children?: ReactNode }) => (
  <View>
    {Children.toArray(children)
      .filter(Boolean)
      .map((row, i) => (
        <View key={isValidElement(row) ? row.key : i} style={i > 0 && styles.line}>
          {row}
        </View>
      ))}
  </View>
);

const styles = StyleSheet.create({ line: { borderTopWidth: 1, borderColor: C.ln2 } });
