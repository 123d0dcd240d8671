import type { StyleProp, ViewStyle } from 'react-native';
import { FILE, M_ICONS } from './mIcons';
import { SvgIcon } from './SvgIcon';
import { W } from './tables';

type Props = { name: string; size?: number; color?: string; acc?: string; style?: StyleProp<ViewStyle> };

/** An icon of the menus, whose accent part may have a colour of its own. The server names them too: an unknown one is a file. */
export function MIcon({ name, size = 20, color = W.indT, acc, style }: Props) {
  return <SvgIcon drawing={M_ICONS[name] ?? FILE} size={size} color={color} acc={acc} style={style} />;
}
