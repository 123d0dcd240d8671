import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { SearchBox } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { useFound } from '@/kit/useFound';
import { TrText } from '@/ui/TrText';
import type { SampleUnit } from './records';

const MOST_ROWS = 30;

type Props = { units: readonly SampleUnit[]; onAdd: (sid: string) => Promise<void> };

/** Finds a piece and makes it a sample. */
export function AddSample({ units, onAdd }: Props) {
  const [typed, setTyped] = useState('');
  const isSearching = !!typed.trim();
  const found = useFound(units, typed, { nameOf: ({ label }) => label, textOf: ({ prof }) => prof });

  async function add(sid: string) {
    await onAdd(sid);
    setTyped('');
  }

  return (
    <View>
      <SearchBox
        accessibilityLabel={wt('in.smp_add')}
        placeholder={wt('in.smp_add_ph')}
        value={typed}
        onChangeText={setTyped}
      />
      {isSearching && (
        <View style={styles.found}>
          {found.slice(0, MOST_ROWS).map(({ sid, label, prof, stage }) => (
            <View key={sid} style={styles.row}>
              <View style={styles.texts}>
                <TrText style={WT.bodyB}>{label}</TrText>
                <TrText style={WT.note}>{dotted(prof, stage)}</TrText>
              </View>
              <Button sm title={wt('in.smp_add')} onPress={() => add(sid)} />
            </View>
          ))}
          {!found.length && <TrText style={[WT.note, styles.none]}>{wt('in.no_parts')}</TrText>}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  found: { marginTop: 6, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  texts: { flex: 1 },
  none: { padding: 12 },
});
