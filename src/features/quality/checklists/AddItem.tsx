import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { useBusyPress } from '@/ui/useBusyPress';
import type { ChecklistsHost } from './host';

const EMPTY = { label: '', label_de: '', label_en: '' };

type Props = { host: ChecklistsHost; list: string };

/** Adds an item to a list, in one language or in all three. */
export function AddItem({ host, list }: Props) {
  const form = useRecordForm({
    name: `checklist ${host.pid} ${list}`,
    isInline: true,
    host,
    rows: ({ items }) => items[list] ?? [],
    formOf: () => EMPTY,
    // The list has it in his own language.
    textOf: ({ label, label_de, label_en }) => ({ tr: label, de: label_de, en: label_en })[lang()].trim() || label,
    check: ({ label }) => !!label.trim(),
    create: ({ label, label_de, label_en }) =>
      host.send('item_add', { list, label: label.trim(), label_de: label_de.trim(), label_en: label_en.trim() }),
    found: ({ label }, now) => ({ text: label, reply: now }),
  });
  const { values, edit } = form;
  const [hasLanguages, setLanguages] = useState(false);
  const { isBusy, press } = useBusyPress(form.store);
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
