import { StyleSheet } from 'react-native';
import type { Figure } from '@/core/data/reader';
import { amountText } from '@/core/numbers';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { sampleRate } from './sampleRate';

type Props = {
  pid: number;
  label: string;
  /** As it is stored, in %. */
  rate?: Figure;
  /** Tells the user, and loads what depends on it. */
  onSaved: () => Promise<unknown>;
};

/** How many parts of a project are samples. */
export function RateField({ pid, label, rate, onSaved }: Props) {
  const { values, edit, save } = useDraft(`sampling rate ${pid}`, { typed: amountText(rate) });

  async function store() {
    const body = { rate: sampleRate(values.typed, label) };
    await save(async () => {
      await api(`/api/awform.php?a=rate_save&pid=${pid}`, body);
      await onSaved();
      return body;
    });
  }

  return (
    <Row style={styles.row}>
      <TextField
        label={label}
        keyboardType="decimal-pad"
        value={values.typed}
        onChangeText={typed => edit({ typed })}
        style={styles.field}
      />
      <Button title={wt('common.save') || wt('in.save')} onPress={store} />
    </Row>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'flex-end' }, field: { flex: 1 } });
