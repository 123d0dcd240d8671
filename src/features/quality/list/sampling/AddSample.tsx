import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { SearchBox } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SampleUnit } from './records';

const MOST_ROWS = 30;

/** "HEA 200" is also found as "hea200". */
const folded = (text: string) => foldTr(text).replace(/\s/g, '');

type Props = { units: readonly SampleUnit[]; onAdd: (sid: string) => Promise<void> };

/** Finds a piece and makes it a sample. */
export function AddSample({ units, onAdd }: Props) {
  const [typed, setTyped] = useState('');
  const wanted = folded(typed);
  const isSearching = !!wanted;
  // There may be many thousands: they are made ready once somebody searches.
  const known = useMemo(
    () => (isSearching ? units.map(unit => ({ unit, text: folded(unit.label + (unit.prof ?? '')) })) : []),
    [units, isSearching],
  );
  const found = known.filter(({ text }) => text.includes(wanted)).slice(0, MOST_ROWS);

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
          {found.map(({ unit: { sid, label, prof, stage } }) => (
            <View key={sid} style={styles.row}>
              <View style={styles.texts}>
                <TrText style={WT.bodyB}>{label}</TrText>
                <TrText style={WT.r}>{dotted(prof, stage)}</TrText>
              </View>
              <Button sm title={wt('in.smp_add')} onPress={() => add(sid)} />
            </View>
          ))}
          {!found.length && <TrText style={[WT.r, styles.none]}>{wt('in.no_parts')}</TrText>}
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
