import type { ComponentProps } from 'react';
import { NumIn as TeamNumIn } from '../team/NumIn';
import { TOUCH } from './tables';

export const NumIn = ({ style, ...props }: ComponentProps<typeof TeamNumIn>) => (
  <TeamNumIn {...props} style={[style, { height: TOUCH, minWidth: 64 }]} />
);
