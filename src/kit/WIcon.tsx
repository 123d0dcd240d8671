import type { StyleProp, ViewStyle } from 'react-native';
import { SvgIcon } from './SvgIcon';
import { W } from './tables';
import { W_ICONS, type WIconName } from './wIcons';

export type { WIconName };

type Props = { name: WIconName; size?: number; color?: string; style?: StyleProp<ViewStyle> };

/** An outline icon; a name without a drawing takes no room. */
export function WIcon({ name, size = 18, color = W.indT, style }: Props) {
  const drawing = W_ICONS[name];
  return drawing ? <SvgIcon drawing={drawing} size={size} color={color} style={style} /> : null;
}
