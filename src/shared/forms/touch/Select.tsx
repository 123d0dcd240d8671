import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { Choice } from '@/shell/kit/choices';
import { CompactSelect, type CompactSelectProps } from './CompactSelect';

type Props<V extends Choice> = Omit<CompactSelectProps<V>, 'label' | 'inline'> & {
  label?: string;
  style?: StyleProp<ViewStyle>;
};

export const Select = <V extends Choice>({ label = '', style, ...props }: Props<V>) => (
  <View style={style}>
    <CompactSelect {...props} label={label} inline={!label} />
  </View>
);
