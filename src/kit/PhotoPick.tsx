import type { ComponentProps } from 'react';
import { PhotoButtons } from '@/ui/PhotoButtons';
import { Field } from './TextField';

type Props = ComponentProps<typeof PhotoButtons> & { label?: string; hint?: string };

/** The photo buttons as a field of a form. */
export const PhotoPick = ({ label, hint, ...buttons }: Props) => (
  <Field label={label} hint={hint}>
    <PhotoButtons {...buttons} />
  </Field>
);
