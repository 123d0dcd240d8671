import { useState } from 'react';
import { t } from '@/core/texts';
import { PeoplePicker, type PeoplePickerProps, type PersonId } from './PeoplePicker';
import { SelectBox } from './Select';
import { Sheet } from './Sheet';
import { Field } from './TextField';

type Props<Id extends PersonId> = PeoplePickerProps<Id> & {
  label: string;
  hint?: string;
};

/** A form's field for people: it names the chosen ones and opens a sheet to choose in. */
export function PeopleField<Id extends PersonId = number>({ label, hint, ...picker }: Props<Id>) {
  const { people, value, onChange, one, nameOf } = picker;
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const names = value.map(id => people.find(each => each.id === id)?.name ?? nameOf?.(id) ?? '?');

  function choose(ids: Id[]) {
    if (one) close();
    onChange(ids);
  }

  return (
    <Field label={label} hint={hint}>
      <SelectBox label={label} shown={names.join(', ') || '—'} isEmpty={!names.length} onPress={() => setOpen(true)} />
      <Sheet
        visible={isOpen}
        title={label}
        onClose={close}
        actions={one ? [] : [{ label: t('Tamam'), primary: true, onPress: close }]}
      >
        <PeoplePicker {...picker} onChange={choose} />
      </Sheet>
    </Field>
  );
}
