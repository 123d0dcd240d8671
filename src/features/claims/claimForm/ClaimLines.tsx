import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import {
  type ClaimForm,
  CUSTOM,
  claimData,
  claimTotal,
  materialAmount,
  NO_MATERIAL,
  NO_WORKER,
  poolLine,
  positionName,
  type RateForm,
  withName,
  withPosition,
  workerAmount,
} from './form';
import type { ClaimContext, PoolWorker } from './records';
import type { FormText } from './texts';

export type LinesProps = {
  values: ClaimForm;
  edit: (change: Partial<ClaimForm>) => void;
  text: FormText;
  /** What lines are priced by. */
  of: { rates: readonly RateForm[]; pool: readonly PoolWorker[]; context: ClaimContext };
};

const Amount = ({ label, value }: { label: string; value: number }) => (
  <View style={styles.amount}>
    <TrText style={WT.cap}>{label}</TrText>
    <TrText style={WT.bodyB}>{money(value)}</TrText>
  </View>
);

type NameProps = {
  label: string;
  placeholder: string;
  value: string;
  onChange: (name: string) => void;
  onRemove: () => void;
};

/** What a line is about, and the cross that takes it out. */
const Name = ({ label, placeholder, value, onChange, onRemove }: NameProps) => (
  <View style={styles.head}>
    <TextField style={styles.wide} label={label} placeholder={placeholder} value={value} onChangeText={onChange} />
    <Button kind="ghost" icon="x" a11y={`${t('Sil')} ${value}`} onPress={onRemove} />
  </View>
);

type FigureProps = { label: string; value: string; onChange: (figure: string) => void };

const Figure = ({ label, value, onChange }: FigureProps) => (
  <TextField
    style={styles.figure}
    label={label}
    placeholder="0"
    keyboardType="decimal-pad"
    selectTextOnFocus
    value={value}
    onChangeText={onChange}
  />
);

const without = <T,>(lines: readonly T[], place: number, none: T) => {
  const left = lines.filter((_, i) => i !== place);
  return left.length ? left : [none];
};

/** Who has worked or waited, and for how long. */
export function Labour({ values, edit, text, of }: LinesProps) {
  const { workers, lang } = values;
  const { rates, pool, context } = of;
  const [isPicking, setPicking] = useState(false);
  const data = claimData(values, []);
  const positions: Option[] = [
    ['', text('choose')],
    ...rates.filter(({ label }) => label).map(({ label }): Option => [label, positionName(context, label, lang)]),
    [CUSTOM, text('custom')],
  ];

  function add(worker: PoolWorker) {
    setPicking(false);
    const filled = workers.filter(({ name, hrs, rate, pos }) => name || hrs || rate || pos);
    edit({ workers: [...filled, poolLine(worker, of)] });
  }

  return (
    <Panel
      flush
      title={text('labour')}
      extra={pool.length > 0 && <Button sm icon="user" title={text('fromTeam')} onPress={() => setPicking(true)} />}
    >
      {workers.map((line, i) => {
        const put = (next: typeof line) => edit({ workers: workers.map((each, place) => (place === i ? next : each)) });
        const amount = data.workers[i];
        return (
          // Two people may have one name.
          <View key={i} style={styles.line}>
            <Name
              label={text('name')}
              placeholder={text('nameHint')}
              value={line.name}
              onChange={name => put(withName(line, name, of))}
              onRemove={() => edit({ workers: without(workers, i, NO_WORKER) })}
            />
            <Select
              label={text('position')}
              value={line.pos}
              options={positions}
              onChange={pos => put(withPosition(line, pos, of))}
            />
            <Row style={styles.figures}>
              <Figure label={text('hours')} value={line.hrs} onChange={hrs => put({ ...line, hrs })} />
              <Figure label={text('rate')} value={line.rate} onChange={rate => put({ ...line, rate })} />
              <Amount label={text('amount')} value={amount ? workerAmount(amount) : 0} />
            </Row>
          </View>
        );
      })}
      <Button
        kind="ghost"
        icon="plus"
        title={text('addWorker')}
        onPress={() => edit({ workers: [...workers, NO_WORKER] })}
      />
      <Sheet visible={isPicking} title={text('fromTeam')} onClose={() => setPicking(false)}>
        {pool.map((worker, i) => (
          <RowLink
            key={i}
            isFirst={!i}
            title={worker.name}
            sub={positionName(context, worker.role_name ?? '', lang)}
            onPress={() => add(worker)}
          />
        ))}
      </Sheet>
    </Panel>
  );
}

/** What was used, and the total of the claim. */
export function Material({ values, edit, text }: LinesProps) {
  const { materials } = values;
  const data = claimData(values, []);
  return (
    <Panel flush title={text('material')}>
      {materials.map((line, i) => {
        const put = (change: Partial<typeof line>) =>
          edit({ materials: materials.map((each, place) => (place === i ? { ...each, ...change } : each)) });
        const amount = data.materials[i];
        return (
          <View key={i} style={styles.line}>
            <Name
              label={text('materialName')}
              placeholder={text('materialHint')}
              value={line.name}
              onChange={name => put({ name })}
              onRemove={() => edit({ materials: without(materials, i, NO_MATERIAL) })}
            />
            <Row style={styles.figures}>
              <Figure label={text('quantity')} value={line.qty} onChange={qty => put({ qty })} />
              <Figure label={text('unitPrice')} value={line.price} onChange={price => put({ price })} />
              <Amount label={text('amount')} value={amount ? materialAmount(amount) : 0} />
            </Row>
          </View>
        );
      })}
      <Button
        kind="ghost"
        icon="plus"
        title={text('addMaterial')}
        onPress={() => edit({ materials: [...materials, NO_MATERIAL] })}
      />
      <TrText style={[WT.h2, styles.total]}>{`${text('total')}: ${money(claimTotal(data))}`}</TrText>
    </Panel>
  );
}

const styles = StyleSheet.create({
  line: { gap: 8, paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  wide: { flex: 1 },
  figures: { alignItems: 'flex-end' },
  figure: { flexGrow: 1, flexBasis: 80 * letterScale() },
  amount: { flexGrow: 1, alignItems: 'flex-end' },
  total: { padding: 16, textAlign: 'right' },
});
