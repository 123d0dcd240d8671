import { type ButtonProps, Button as PageButton } from '@/shell/kit/Button';
import { TOUCH } from './tables';

/** Always of full size, its title in as many lines as it needs. */
export const Button = ({ style, ...props }: ButtonProps) => (
  <PageButton {...props} sm={false} wrap style={[style, { minWidth: TOUCH }]} />
);

/** A button that shows only its icon; `label` says what it does. */
export const IconAction = ({ label, ...props }: Pick<ButtonProps, 'icon' | 'onPress'> & { label: string }) => (
  <Button {...props} a11y={label} />
);
