import { StyleSheet } from 'react-native';
import { amountParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { AwDftRow } from '../records';
import { Entries } from './Entries';
import { ResultChoice } from './ResultChoice';
import type { CheckForm } from './useCheckForm';

const BLANK: AwDftRow = { coat: '', t: '', n: '', mn: '', mx: '', av: '', st: '' };

/** Target and number, then the readings. */
const LINES = [
  ['t', 'n'],
  ['mn', 'mx', 'av'],
] as const;

/** More than a fifth below its target. */
const isThin = ({ t, mn }: Pick<AwDftRow, 't' | 'mn'>) => {
  const [target, lowest] = [amountParse(t), amountParse(mn)];
  return !!target && !!lowest && lowest < 0.8 * target;
};

/** How thick the coats of a piece are. */
export function Coats({ reply, values, edit }: CheckForm) {
  const { dft } = values;
  return (
    <>
      <TrText role="heading" style={[WT.bodyB, { marginTop: 6 }]}>
        {wt('hg.r_dft')}
      </TrText>
      <Entries
        rows={dft}
        blank={BLANK}
        add={wt('hg.r_dft_add')}
        onChange={reply.edit ? rows => edit({ dft: rows }) : undefined}
        draw={(row, change) => (
          <>
            <TextField
              label={wt('hg.r_dft_coat')}
              value={row.coat}
              editable={reply.edit}
              onChangeText={coat => change({ coat })}
            />
            {LINES.map(fields => (
              <Row key={fields[0]} style={styles.line}>
                {fields.map(field => (
                  <TextField
                    key={field}
                    label={wt(`hg.r_dft_${field}`)}
                    value={row[field]}
                    editable={reply.edit}
                    keyboardType="decimal-pad"
                    onChangeText={text => change({ [field]: text })}
                    style={styles.reading}
                  />
                ))}
              </Row>
            ))}
            <ResultChoice
              options={['ok', 'ret']}
              value={row.st}
              onChange={reply.edit ? found => change({ st: found }) : undefined}
            />
          </>
        )}
      />
      {dft.some(isThin) && (
        <TrText role="alert" style={[WT.text, styles.low]}>
          {wt('hg.r_dft_low')}
        </TrText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'flex-end' },
  reading: { flex: 1, minWidth: 80 },
  low: { color: W.red },
});
