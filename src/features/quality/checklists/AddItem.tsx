import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NetError } from '@/core/server/request';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Link } from '@/shared/forms/Link';
import { Button } from '@/shell/kit/Button';
import { TextField } from '@/shell/kit/TextField';
import { useBusyPress } from '@/ui/useBusyPress';
import type { Change } from './ListCard';
import type { CheckItem } from './records';

type Props = { pid: number; list: string; items: CheckItem[]; change: Change };

const EMPTY = { label: '', label_de: '', label_en: '' };

/** Adds an item to a list, in one language or in all three. */
export function AddItem({ pid, list, items, change }: Props) {
  const { values, edit, save } = useDraft(`checklist ${pid} ${list}`, EMPTY);
  const [hasLanguages, setLanguages] = useState(false);
  /** What there was before a try whose answer got lost. */
  const before = useRef<CheckItem[] | null>(null);

  async function send() {
    const labels = [values.label.trim(), values.label_de.trim(), values.label_en.trim()];
    const [label, label_de, label_en] = labels;
    if (before.current) {
      const now = await change('get');
      const isNew = ({ id }: CheckItem) => !before.current?.some(known => known.id === id);
      if (now?.items[list]?.some(item => isNew(item) && labels.includes(item.label))) return now;
    }
    try {
      return await change('item_add', { list, label, label_de, label_en });
    } catch (error) {
      if (error instanceof NetError) before.current ??= items;
      throw error;
    }
  }

  async function add() {
    if (!values.label.trim()) return;
    await save(send);
    before.current = null;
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
      <Link onPress={() => setLanguages(!hasLanguages)}>{`${hasLanguages ? '–' : '+'} ${wt('ac.lang_add')}`}</Link>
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
});
