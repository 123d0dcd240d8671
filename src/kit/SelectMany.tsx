import { useState } from 'react';
import { t } from '@/core/texts';
import type { Choice } from './choices';
import { SelectBox, type SelectProps, SelectRows } from './Select';
import { Sheet } from './Sheet';
import { Field } from './TextField';

type Props<V extends Choice> = Omit<SelectProps<V>, 'value' | 'onChange' | 'disabled'> & {
  value: readonly V[];
  onChange: (value: V[]) => void;
};

/** A field that opens a sheet to choose several in. `placeholder` says what none of them means, such as "All roles". */
export function SelectMany<V extends Choice>({ label, value, options, onChange, placeholder, style, hint }: Props<V>) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const names = options.flatMap(([option, name]) => (value.includes(option) ? [name] : []));

  const toggle = (option: V) =>
    onChange(value.includes(option) ? value.filter(each => each !== option) : [...value, option]);

  return (
    <Field label={label} hint={hint} style={style}>
      <SelectBox
        label={label}
        shown={names.join(', ') || (placeholder ?? '')}
        isEmpty={!names.length}
        onPress={() => setOpen(true)}
      />
      <Sheet
        visible={isOpen}
        title={label || placeholder}
        onClose={close}
        actions={[{ label: t('Tamam'), primary: true, onPress: close }]}
      >
        <SelectRows role="checkbox" options={options} isChosen={option => value.includes(option)} onPress={toggle} />
      </Sheet>
    </Field>
  );
}
