import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { newRowKey } from '@/core/mergeRows';
import { t } from '@/core/texts';
import { formatNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { LOCALES } from '@/shared/report/paper';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { positionName, type RateForm } from './form';
import type { ClaimContext } from './records';
import type { FormText } from './texts';

type Props = {
  text: FormText;
  lang: string;
  context: ClaimContext;
  rows: readonly RateForm[];
  /** Off while the saved ones aren't known: these would replace them. */
  canSave: boolean;
  /** Then saving them comes first. */
  isChanged: boolean;
  onChange: (rows: RateForm[]) => void;
  onSave: () => Promise<unknown>;
  isBusy: boolean;
  onNext: () => void;
};

/** What an hour of each position costs. */
export function RatesStep(props: Props) {
  const { text, lang, context, rows, canSave, isChanged, onChange, onSave, isBusy, onNext } = props;
  const usual = toNumber(context.rates?.default);
  const empty = (): RateForm => ({ key: newRowKey(), label: '', rate: '' });

  function remove(key: string) {
    const left = rows.filter(row => row.key !== key);
    onChange(left.length ? left : [empty()]);
  }

  const save = (
    <Button
      kind={isChanged ? 'pri' : undefined}
      icon="check"
      title={text('ratesSave')}
      disabled={!canSave || isBusy}
      onPress={onSave}
      style={styles.main}
    />
  );
  const next = (
    <Button
      kind={isChanged ? undefined : 'pri'}
      icon="next"
      iconRight
      title={text('next')}
      onPress={onNext}
      style={styles.main}
    />
  );
  return (
    <>
      <Panel title={text('rates')} bodyStyle={styles.body}>
        <TrText style={WT.note}>{text('ratesHint')}</TrText>
        {usual !== 0 && (
          <NoteBox>
            {text('ratesProject').replace('{r}', formatNumber(usual, 0, 2, LOCALES[lang] ?? LOCALES.de))}
          </NoteBox>
        )}
        {rows.map(({ key, label, rate }, i) => {
          const isTrade = label in context.trades;
          const edit = (change: Partial<RateForm>) =>
            onChange(rows.map(row => (row.key === key ? { ...row, ...change } : row)));
          return (
            <View key={key} style={styles.row}>
              <TextField
                style={styles.position}
                label={i ? undefined : text('position')}
                accessibilityLabel={text('position')}
                placeholder={text('positionHint')}
                editable={!isTrade}
                value={isTrade ? positionName(context, label, lang) : label}
                onChangeText={next => edit({ label: next })}
              />
              <TextField
                style={styles.rate}
                label={i ? undefined : `${text('rate')} (${text('perHour')})`}
                accessibilityLabel={`${text('rate')} ${positionName(context, label, lang)}`}
                placeholder="0.00"
                keyboardType="decimal-pad"
                selectTextOnFocus
                value={rate}
                onChangeText={next => edit({ rate: next })}
              />
              <Button kind="ghost" icon="x" a11y={`${t('Sil')} ${label}`} onPress={() => remove(key)} />
            </View>
          );
        })}
        <Button kind="ghost" icon="plus" title={text('addPosition')} onPress={() => onChange([...rows, empty()])} />
      </Panel>
      {isChanged ? next : save}
      <FootBar>{isChanged ? save : next}</FootBar>
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 6 },
  position: { flex: 3 },
  rate: { flex: 2 },
  main: { flexGrow: 1 },
});
