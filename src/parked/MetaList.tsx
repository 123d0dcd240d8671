import { isValidElement, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = { rows: readonly (readonly [label: string, value: ReactNode])[]; style?: StyleProp<ViewStyle> };

/** Labels with their values below them. A row without a value is left out. */
export const MetaList = ({ rows, style }: Props) => (
  <View style={[{ gap: 8 }, style]}>
    {rows
      .filter(([, value]) => (value ?? '') !== '')
      .map(([label, value]) => (
        <View key={label}>
          <TrText style={WT.text}>{label}</TrText>
          {isValidElement(value) ? value : <TrText style={WT.note}>{value}</TrText>}
        </View>
      ))}
  </View>
);
