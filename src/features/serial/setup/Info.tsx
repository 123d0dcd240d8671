/*
 * Draws the form for a series' master data and saves it through a draft that belongs to the
 * caller. As the typed values live in that draft and not here, they outlive the unmounting of this
 * form. infoForm is the one translation from the server's data to the form: it gives the draft its
 * first values, and saveOver uses it again to read what the server holds when saving.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import type { SeriesHost } from '../base/host';
import type { SeriesBoot } from '../base/records';

/**
 * A missing number or description becomes '', so the text fields get a string and the draft sees
 * no change where nothing was typed.
 */
export const infoForm = ({ sp }: SeriesBoot) => ({
  number: sp.number ?? '',
  name: sp.name,
  location: sp.location,
  description: sp.description ?? '',
});

/**
 * Follows infoForm, so a field added there is at once a name that text() accepts.
 */
type Form = ReturnType<typeof infoForm>;

type Props = { host: SeriesHost; draft: Draft<Form>; canWrite: boolean };

/** The master data of a series. */
export function Info({ host, draft, canWrite }: Props) {
  const { sp, setup } = host.data;
  const { values, isDirty, edit, saveOver } = draft;
  const places = setup?.locations ?? [];

  async function save() {
    if (isDirty) {
      await saveOver({
        look: host.look,
        read: infoForm,
        send: form => host.send('setup_info', form),
      });
    }
    // Also reached when nothing was changed and so nothing sent. If saveOver rejects, the message
    // is skipped.
    host.tell(wt('common.saved'));
  }

  // Used for the place, which is a Select holding a code. The function passed along turns that
  // code into the name from the list, and gives undefined if the list lacks it.
  const note = newerNotes(draft);
  const text = (name: keyof Form, input: ComponentProps<typeof TextField>) => (
    <View>
      <DraftText draft={draft} name={name} editable={canWrite} {...input} />
    </View>
  );

  return (
    <>
      {text('number', {
        label: wt('p5.ser.number'),
        hint: sp.std ? wt('p5.ser.no_number_h', { c: sp.std }) : undefined,
        maxLength: 50,
        autoCorrect: false,
      })}
      {text('name', { label: `${wt('p5.ser.name')} *`, maxLength: 200 })}
      {canWrite ? (
        <View>
          <Select
            label={wt('p5.ser.loc')}
            hint={wt('p5.ser.loc_h')}
            options={places.map(({ code, name }) => [code, name])}
            placeholder={sp.location_name ?? ''}
            value={values.location}
            onChange={location => edit({ location })}
          />
          {note('location', now => now && places.find(({ code }) => code === now)?.name)}
        </View>
      ) : (
        <TextField editable={false} label={wt('p5.ser.loc')} value={sp.location_name ?? ''} />
      )}
      {text('description', {
        label: wt('p5.ser.desc'),
        placeholder: wt('p5.ser.desc_ph'),
        maxLength: 2000,
        multiline: true,
      })}
      {canWrite && <Button kind="pri" icon="check" title={wt('common.save')} onPress={save} />}
    </>
  );
}
