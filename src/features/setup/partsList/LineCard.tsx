import { StyleSheet, View } from 'react-native';
import { unitLabel } from '@/core/quantities';
import { serverText, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { W } from '@/kit/tables';
import { useBusyPress } from '@/ui/useBusyPress';
import type { BomFields, BomRecord } from './records';
import { type BomDraft, NEW } from './rules';

type Props = {
  row: BomDraft;
  bom: BomRecord;
  disabled: boolean;
  /** It has just been added. */
  isNew: boolean;
  onChange: (fields: Partial<BomDraft>) => void;
  /** Missing where the user may not add one. */
  onNewType?: () => void;
  /** Saves it and adds the next one. */
  onNext: () => Promise<unknown>;
  onRemove: () => void;
};

type Input = Partial<Parameters<typeof TextField>[0]>;

/** A line that is being typed. */
export function LineCard(props: Props) {
  const { row, bom, disabled, isNew, onChange, onNewType, onNext, onRemove } = props;
  const { press: next } = useBusyPress(onNext, { disabled });
  const unit = bom.types.find(({ key }) => key === row.type)?.unit;
  const amountUnit = unit === 'adet' ? wt('kur.bom.kg_per') : unitLabel(unit);

  const edit = (name: keyof BomFields, value: string) =>
    onChange({ [name]: value, err: '', errf: row.errf.filter(field => field !== name) });
  const look = (name: keyof BomFields) => row.errf.includes(name) && styles.wrong;

  const text = (name: keyof BomFields, maxLength: number, input?: Input) => (
    <TextField
      label={wt(`kur.bom.${name}`)}
      maxLength={maxLength}
      autoCorrect={false}
      returnKeyType="done"
      editable={!disabled}
      value={row[name]}
      onChangeText={value => edit(name, value)}
      onSubmitEditing={next}
      {...input}
      style={[input?.style, look(name)]}
    />
  );

  return (
    <Panel title={row.no || wt('kur.bom.manual')} bodyStyle={styles.fields}>
      <Select
        label={wt('kur.bom.stage')}
        value={row.stage}
        options={[
          ['', wt('kur.bom.stage_none')],
          ...bom.stages.map(({ code, name }) => [code, name || code] as const),
          [NEW, wt('kur.bom.stage_new')],
        ]}
        disabled={disabled}
        onChange={stage => edit('stage', stage)}
        style={look('stage')}
      />
      {row.stage === NEW && text('stage_name', 160, { label: wt('kur.bom.stage_ph') })}
      {text('no', 60, { placeholder: 'T1', autoCapitalize: 'characters', autoFocus: isNew })}
      {text('name', 200)}
      <Select
        label={wt('kur.bom.type')}
        value={row.type}
        options={[
          ...bom.types.map(type => [type.key, `${type.name} (${unitLabel(type.unit)})`] as const),
          ...(onNewType ? [[NEW, wt('kur.bom.type_new')] as const] : []),
        ]}
        disabled={disabled}
        onChange={type => (type === NEW ? onNewType?.() : edit('type', type))}
        style={look('type')}
      />
      <Row>
        {text('qty', 12, { keyboardType: 'number-pad', style: half })}
        {text('amount', 12, { keyboardType: 'decimal-pad', hint: amountUnit, style: half })}
      </Row>
      {text('profile', 120, { placeholder: wt('kur.optional') })}
      {bom.revs.length > 0 && (
        <Select
          label={wt('kur.bom.rev')}
          value={row.rev}
          options={[['', '—'], ...bom.revs.map(({ id, name }) => [String(id), name] as const)]}
          disabled={disabled}
          onChange={rev => edit('rev', rev)}
        />
      )}
      {!!row.err && (
        <View role="alert">
          <AlertBox>{row.err}</AlertBox>
        </View>
      )}
      <View style={styles.deeds}>
        <Button
          icon="plus"
          title={serverText('kur.bom.save_next', 'Kaydet ve satır ekle')}
          disabled={disabled}
          onPress={next}
        />
        <Button kind="ghost" title={wt('kur.del')} disabled={disabled} onPress={onRemove} />
      </View>
    </Panel>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 12 },
  wrong: { paddingLeft: 8, borderLeftWidth: 3, borderLeftColor: W.red },
  deeds: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
});
