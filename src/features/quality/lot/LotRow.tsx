import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { FAILURE_TYPES } from '../model/tables';
import type { FailureType } from '../records';
import { ResultButtons } from './ResultButtons';
import { type ResultStore, setResult, useResult } from './results';
import type { LotPart, LotResult } from './rules';

/** A part of the lot: what was found of it, and what is wrong if it failed. */
export const LotRow = memo(function LotRow({ part, store }: { part: LotPart; store: ResultStore }) {
  const { key, label, descr } = part;
  const found = useResult(store, key);
  const change = (next: Partial<LotResult>) => setResult(store, key, { result: 'failed', ...found, ...next });
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <View style={styles.part}>
          <TrText style={WT.bodyB}>{label}</TrText>
          {!!descr && <TrText style={WT.note}>{descr}</TrText>}
        </View>
        <ResultButtons
          value={found?.result ?? ''}
          onChange={result => result !== found?.result && setResult(store, key, result ? { result } : undefined)}
        />
      </View>
      {found?.result === 'failed' && (
        <>
          <Select<FailureType | ''>
            label={wt('in.ftype')}
            value={found.failure_type ?? ''}
            options={[['', '—'], ...FAILURE_TYPES.map((type): Option<FailureType> => [type, wt(`in.ft.${type}`)])]}
            onChange={failure_type => change({ failure_type })}
          />
          <TextField
            placeholder={wt('in.qx_lot_finding')}
            value={found.note ?? ''}
            onChangeText={note => change({ note })}
          />
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 12, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  part: { flex: 1 },
});
