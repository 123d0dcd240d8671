import Feather from '@expo/vector-icons/Feather';
import type { ComponentProps } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { C } from './theme';

export type IconName = ComponentProps<typeof Feather>['name'];

type Props = { name: IconName; size?: number; color?: string; style?: StyleProp<TextStyle> };

/** Screen readers pass over it: a button that shows only an icon says in words what it does. */
export function Icon({ name, size = 20, color = C.indT, style }: Props) {
  return <Feather aria-hidden name={name} size={size} color={color} style={style} />;
}
