import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLeaveGuard } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import type { NewItem } from '../dayForm';
import type { DayRecord } from '../records';
import { type OtherWork, otherItem, typeName, WAITING } from './itemRules';

const EMPTY: OtherWork = { text: '', type: '', hind: '' };

type Props = { record: DayRecord; onAdd: (item: NewItem) => void };

/** Work on no part: in words, a kind of work, or waiting. */
export function OtherWorkForm({ record: { types, hinds }, onAdd }: Props) {
  const [work, setWork] = useState<OtherWork | null>(null);
  const leave = useLeaveGuard(!!work?.text.trim());
  const set = (change: Partial<OtherWork>) => setWork(now => now && { ...now, ...change });
  const close = () => setWork(null);

  const item = work && otherItem(work, types);

  function add() {
    if (!item) return;
    onAdd(item);
    close();
  }

  return (
    <>
      <Button
        icon={work ? 'chev-up' : 'plus'}
        aria-expanded={!!work}
        title={wt('day.other_btn')}
        onPress={() => leave(work ? close : () => setWork(EMPTY))}
      />
      {work && (
        <View style={styles.form}>
          <Select
            value={work.type}
            options={[
              ['', wt('day.k_other')],
              ...types.map(type => [type.type_key, typeName(type)] as const),
              [WAITING, wt('day.k_wait')],
            ]}
            onChange={type => set({ type })}
          />
          {work.type === WAITING && hinds.length > 0 && (
            <Select
              value={work.hind}
              options={[['', wt('day.hind_none')], ...hinds.map(({ id, label }) => [id, label] as const)]}
              onChange={hind => set({ hind })}
            />
          )}
          <TextField
            placeholder={wt('day.other')}
            value={work.text}
            onChangeText={text => set({ text })}
            returnKeyType="done"
            onSubmitEditing={add}
          />
          <Button title={wt('common.add')} disabled={!item} onPress={add} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // On a line of its own below the button.
  form: { gap: 8, width: '100%' },
});
