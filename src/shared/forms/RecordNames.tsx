import type { ComponentProps } from 'react';
import type { Lang } from '@/core/texts';
import { type Named, NamesSheet } from './NamesSheet';

type Props = Omit<ComponentProps<typeof NamesSheet>, 'items' | 'onSave'> & {
  /** Missing for a new one. */
  record?: Named;
  /** Undefined when nothing was sent: the sheet stays open. */
  onSave: (names: Record<Lang, string>) => Promise<object | null | undefined>;
};

const NEW: Named = { key: '' };

/** `NamesSheet` for a single record. */
export const RecordNames = ({ record = NEW, onSave, ...sheet }: Props) => (
  <NamesSheet
    {...sheet}
    items={[record]}
    onSave={async ([named]) => named && onSave({ tr: named.tr, de: named.de, en: named.en })}
  />
);
