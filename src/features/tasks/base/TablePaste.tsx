import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tableOf } from '@/core/pastedTable';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { TableView } from './TableView';

/** Null without a text; "bad" for a text that is no table: a form refuses that. */
export type PastedTable = string[][] | 'bad' | null;

/** The server keeps no more. */
const MOST = 60;

function read(text: string): PastedTable {
  if (!text.trim()) return null;
  const rows = text.includes('\t') ? tableOf(text) : [];
  return (rows[0]?.length ?? 0) > 1 ? rows : 'bad';
}

type Props = { value: PastedTable; onChange: (value: PastedTable) => void };

/** Takes cells that were copied from a spreadsheet. */
export function TablePaste({ value, onChange }: Props) {
  const [typed, setTyped] = useState('');
  const [left, setLeft] = useState(0);

  function paste(text: string) {
    setTyped(text);
    const table = read(text);
    const rows = Array.isArray(table) ? table.slice(0, MOST) : table;
    setLeft(Array.isArray(table) ? table.length - (rows?.length ?? 0) : 0);
    onChange(rows);
  }

  return (
    <View style={styles.field}>
      <TextField
        multiline
        label={wt('meet.table')}
        autoCorrect={false}
        autoCapitalize="none"
        value={typed}
        onChangeText={paste}
      />
      {value === 'bad' && <TrText style={[WT.cap, styles.bad]}>{wt('meet.table_bad')}</TrText>}
      {Array.isArray(value) && (
        <>
          <TrText style={WT.cap}>
            {dotted(
              wt('meet.table_ok', { r: value.length, c: value[0]?.length ?? 0 }),
              left > 0 && t('Alınmayan satır: {n}', { n: left }),
            )}
          </TrText>
          <TableView rows={value} />
        </>
      )}
      {/* What a draft has kept stands here without its text. */}
      {value && (
        <Row>
          <Button sm kind="ghost" icon="trash" title={wt('common.delete')} onPress={() => paste('')} />
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ field: { gap: 4 }, bad: { color: W.red } });
