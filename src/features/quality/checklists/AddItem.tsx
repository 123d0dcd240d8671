import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { useBusyPress } from '@/ui/useBusyPress';
import type { CheckItem, Checklists } from './records';
import type { Change } from './requests';

type Props = { pid: number; list: string; items: CheckItem[]; change: Change };

const EMPTY = { label: '', label_de: '', label_en: '' };

/** Adds an item to a list, in one language or in all three. */
export function AddItem({ pid, list, items, change }: Props) {
  const name = `checklist ${pid} ${list}`;
  const { values, isDirty, edit, save } = useDraft(name, EMPTY);
  const [hasLanguages, setLanguages] = useState(false);
  const createOnce = useCreateOnce<CheckItem['id'], Checklists | undefined>(name, isDirty);

  function send() {
    const { label, label_de, label_en } = values;
    const body = { label: label.trim(), label_de: label_de.trim(), label_en: label_en.trim() };
    return createOnce({
      known: items.map(({ id }) => id),
      body,
      send: () => change('item_add', { list, ...body }),
      async find(isMine) {
        const now = await change('get');
        return now?.items[list]?.some(({ id, label }) => isMine(id, label)) ? { reply: now } : undefined;
      },
    });
  }

  async function add() {
    if (values.label.trim()) await save(send);
  }

  const { isBusy, press } = useBusyPress(add);
  const field = (name: keyof typeof EMPTY, placeholder: string) => (
    <TextField
      placeholder={placeholder}
      maxLength={255}
      value={values[name]}
      onChangeText={text => edit({ [name]: text })}
      returnKeyType="done"
      onSubmitEditing={press}
      style={styles.field}
    />
  );
  return (
    <View style={styles.form}>
      <View style={styles.line}>
        {field('label', wt('ac.add_ph'))}
        <Button icon="plus" title={wt('ac.add')} busy={isBusy} onPress={press} />
      </View>
      <Button
        sm
        kind="ghost"
        aria-expanded={hasLanguages}
        title={wt('ac.lang_add')}
        onPress={() => setLanguages(!hasLanguages)}
        style={styles.more}
      />
      {hasLanguages && (
        <View style={styles.line}>
          {field('label_de', wt('ac.label_de'))}
          {field('label_en', wt('ac.label_en'))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 10, padding: 12 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  field: { flex: 1 },
  more: { alignSelf: 'flex-start' },
});
