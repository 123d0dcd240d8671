import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DataPhotos } from '@/shared/forms/DataPhotos';
import { pickDataUrls } from '@/shared/forms/dataUrls';
import { RowLink } from '@/shared/rich/RowLink';
import { TrText } from '@/ui/TrText';
import {
  type ClaimForm,
  CUSTOM,
  claimData,
  claimTotal,
  euros,
  MOST_PHOTOS,
  materialAmount,
  NO_MATERIAL,
  NO_WORKER,
  poolLine,
  positionName,
  type RateForm,
  waitingText,
  withName,
  withPosition,
  workerAmount,
} from './form';
import type { ClaimContext, ClaimProject, PoolWorker } from './records';
import type { FormText } from './texts';

type Props = {
  values: ClaimForm;
  edit: (change: Partial<ClaimForm>) => void;
  text: FormText;
  project: ClaimProject;
  photos: string[];
  onPhotos: (change: (photos: string[]) => string[]) => void;
  /** It is being saved: a photo would come too late. */
  isBusy: boolean;
  /** What lines are priced by. */
  of: { rates: readonly RateForm[]; pool: readonly PoolWorker[]; context: ClaimContext };
};

/** The claim itself. */
export function ClaimStep(props: Props) {
  const { values, edit, text, photos, onPhotos, isBusy } = props;

  async function pick() {
    const picked = await pickDataUrls(false, MOST_PHOTOS - photos.length);
    onPhotos(now => [...now, ...picked].slice(0, MOST_PHOTOS));
  }

  return (
    <>
      <Info {...props} />
      <Labour {...props} />
      <Material {...props} />
      <Panel title={text('signature')} bodyStyle={styles.body}>
        <Row>
          <TextField
            style={half}
            label={text('preparer')}
            value={values.contractorName}
            onChangeText={contractorName => edit({ contractorName })}
          />
          <TextField
            style={half}
            label={text('preparerPosition')}
            placeholder={text('preparerHint')}
            value={values.contractorPosition}
            onChangeText={contractorPosition => edit({ contractorPosition })}
          />
        </Row>
        <Field label={text('photos')}>
          <View style={isBusy && styles.resting}>
            <DataPhotos
              list={photos}
              max={MOST_PHOTOS}
              onAdd={pick}
              onRemove={place => onPhotos(now => now.filter(photo => photo !== photos[place]))}
            />
          </View>
        </Field>
      </Panel>
    </>
  );
}

function Info({ values, edit, text, project }: Props) {
  const isWaiting = values.claimType === 'waitingTime';
  return (
    <Panel title={text('info')} bodyStyle={styles.body}>
      <FactList>
        <Fact label={text('customer')} value={project.client} />
        <Fact half label={text('project')} value={project.name} />
        <Fact half label={text('projectNo')} value={project.number} />
      </FactList>
      <TextField
        label={text('contractNo')}
        placeholder={text('optional')}
        value={values.contractNo}
        onChangeText={contractNo => edit({ contractNo })}
      />
      <Row>
        <TextField
          style={half}
          label={text('claimNo')}
          placeholder="NT-001"
          value={values.claimNo}
          onChangeText={claimNo => edit({ claimNo })}
        />
        <DateField
          {...EVER}
          style={half}
          label={text('date')}
          value={values.claimDate}
          onChange={claimDate => edit({ claimDate })}
        />
      </Row>
      <Field label={text('type')}>
        <SegTabs
          full
          value={values.claimType}
          options={[
            ['extraWork', text('extraWork')],
            ['waitingTime', text('waiting')],
          ]}
          onChange={claimType => edit({ claimType })}
        />
      </Field>
      <Field label={text('impact')}>
        <SegTabs
          full
          value={values.endDate}
          options={[
            ['no', text('no')],
            ['yes', text('yes')],
          ]}
          onChange={endDate => edit({ endDate })}
        />
      </Field>
      {isWaiting && (
        <Row>
          <TimeField
            style={half}
            label={text('start')}
            placeholder="08:00"
            value={values.timeFrom}
            onChange={timeFrom => edit({ timeFrom })}
          />
          <TimeField
            style={half}
            label={text('end')}
            placeholder="12:30"
            value={values.timeTo}
            onChange={timeTo => edit({ timeTo })}
          />
          <Fact label={text('duration')} value={waitingText(values)} />
        </Row>
      )}
      <TextField
        multiline
        label={text('description')}
        placeholder={text('descriptionHint')}
        value={values.description}
        onChangeText={description => edit({ description })}
      />
    </Panel>
  );
}

const without = <T,>(lines: readonly T[], place: number, none: T) => {
  const left = lines.filter((_, i) => i !== place);
  return left.length ? left : [none];
};

function Labour({ values, edit, text, of }: Props) {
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
            <View style={styles.head}>
              <TextField
                style={styles.wide}
                label={text('name')}
                placeholder={text('nameHint')}
                value={line.name}
                onChangeText={name => put(withName(line, name, of))}
              />
              <Button
                kind="ghost"
                icon="x"
                a11y={`${t('Sil')} ${line.name}`}
                onPress={() => edit({ workers: without(workers, i, NO_WORKER) })}
              />
            </View>
            <Select
              label={text('position')}
              value={line.pos}
              options={positions}
              onChange={pos => put(withPosition(line, pos, of))}
            />
            <View style={styles.head}>
              <TextField
                style={styles.wide}
                label={text('hours')}
                placeholder="0"
                keyboardType="decimal-pad"
                selectTextOnFocus
                value={line.hrs}
                onChangeText={hrs => put({ ...line, hrs })}
              />
              <TextField
                style={styles.wide}
                label={text('rate')}
                placeholder="0"
                keyboardType="decimal-pad"
                selectTextOnFocus
                value={line.rate}
                onChangeText={rate => put({ ...line, rate })}
              />
              <View style={styles.wide}>
                <Fact label={text('amount')} value={amount && euros(workerAmount(amount))} />
              </View>
            </View>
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

function Material({ values, edit, text }: Props) {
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
            <View style={styles.head}>
              <TextField
                style={styles.wide}
                label={text('materialName')}
                placeholder={text('materialHint')}
                value={line.name}
                onChangeText={name => put({ name })}
              />
              <Button
                kind="ghost"
                icon="x"
                a11y={`${t('Sil')} ${line.name}`}
                onPress={() => edit({ materials: without(materials, i, NO_MATERIAL) })}
              />
            </View>
            <View style={styles.head}>
              <TextField
                style={styles.wide}
                label={text('quantity')}
                placeholder="0"
                keyboardType="decimal-pad"
                selectTextOnFocus
                value={line.qty}
                onChangeText={qty => put({ qty })}
              />
              <TextField
                style={styles.wide}
                label={text('unitPrice')}
                placeholder="0"
                keyboardType="decimal-pad"
                selectTextOnFocus
                value={line.price}
                onChangeText={price => put({ price })}
              />
              <View style={styles.wide}>
                <Fact label={text('amount')} value={amount && euros(materialAmount(amount))} />
              </View>
            </View>
          </View>
        );
      })}
      <Button
        kind="ghost"
        icon="plus"
        title={text('addMaterial')}
        onPress={() => edit({ materials: [...materials, NO_MATERIAL] })}
      />
      <TrText style={[WT.h2, styles.total]}>{`${text('total')}: ${euros(claimTotal(data))}`}</TrText>
    </Panel>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  line: { gap: 8, paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  wide: { flex: 1 },
  resting: { opacity: 0.5, pointerEvents: 'none' },
  total: { padding: 16, textAlign: 'right' },
});
