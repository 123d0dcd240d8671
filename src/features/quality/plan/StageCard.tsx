import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted, lang, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ItpPlan, StagePoint } from '../records';
import { FoldedFields } from './FoldedFields';
import { titleOf } from './news';
import type { PlanRow } from './rows';

export type StageDeeds = {
  change(key: string, change: Partial<PlanRow>): void;
  moveUp(key: string): void;
  remove(key: string): void;
};

type Props = {
  stage: PlanRow;
  isFirst: boolean;
  canEdit: boolean;
  steps: ItpPlan['steps'];
  deeds: StageDeeds;
};

const POINTS: StagePoint[] = ['H', 'W', 'R'];

/** A step that the project no longer has is still the stage's. */
function stepOptions(steps: Props['steps'], { step_key }: PlanRow): Option[] {
  const options = steps.map(({ key, name }): Option => [key, name]);
  return !step_key || steps.some(({ key }) => key === step_key)
    ? options
    : [...options, [step_key, t('Artık projede yok')]];
}

/** One stage of the plan. It is drawn again only when something of it has changed. */
export const StageCard = memo(function StageCard({ stage, isFirst, canEdit, steps, deeds }: Props) {
  const { key } = stage;
  // The first fields hold Turkish.
  const isTurkish = lang() === 'tr';
  const change = (next: Partial<PlanRow>) => deeds.change(key, next);
  const text = (field: 'name' | 'name_de' | 'name_en' | 'norm', label: string, maxLength: number) => (
    <TextField
      label={wt(label)}
      maxLength={maxLength}
      editable={canEdit}
      value={stage[field] ?? ''}
      onChangeText={typed => change({ [field]: typed })}
    />
  );
  const list = (field: 'lines' | 'lines_de' | 'lines_en', label: string) => (
    <TextField
      multiline
      label={wt(label)}
      hint={field === 'lines' ? `${wt('in.list_hint')} ${wt('in.qx_meas_hint')}` : undefined}
      editable={canEdit}
      value={stage[field] ?? ''}
      // Wholly in view, as the phone does by itself.
      inputStyle={{ minHeight: 19 * (stage[field] ?? '').split('\n').length }}
      onChangeText={typed => change({ [field]: typed })}
    />
  );
  const check = (field: 'active' | 'cond' | 'auto_next', label: string) => (
    <Check label={wt(label)} disabled={!canEdit} value={stage[field]} onChange={isOn => change({ [field]: isOn })} />
  );
  return (
    <Panel title={isTurkish ? undefined : titleOf(stage)} bodyStyle={styles.fields}>
      {text('name', 'in.qx_st_name', 120)}
      <Select
        label={wt('in.qx_st_step')}
        disabled={!canEdit}
        value={stage.step_key ?? ''}
        options={[['', '—'], ...stepOptions(steps, stage)]}
        onChange={step_key => change({ step_key })}
      />
      <Select
        label={wt('in.area')}
        disabled={!canEdit}
        value={stage.area === 'site' ? 'site' : 'shop'}
        options={(['shop', 'site'] as const).map(area => [area, wt(`common.${area}`)] as const)}
        onChange={area => change({ area })}
      />
      <Select
        label={wt('in.qx_st_point')}
        disabled={!canEdit}
        value={stage.point || undefined}
        options={POINTS.map(point => [point, dotted(point, wt(`in.qx_pt.${point}`) || point)] as const)}
        onChange={point => change({ point })}
      />
      {text('norm', 'in.qx_st_norm', 160)}
      {list('lines', 'in.checklist')}
      <FoldedFields title={wt('in.qx_lang')} startsOpen={!isTurkish}>
        <TrText style={WT.note}>{wt('in.qx_lang_hint')}</TrText>
        {text('name_de', 'in.qx_st_name_de', 120)}
        {text('name_en', 'in.qx_st_name_en', 120)}
        {list('lines_de', 'in.qx_lines_de')}
        {list('lines_en', 'in.qx_lines_en')}
      </FoldedFields>
      <View>
        {check('active', 'in.qx_st_active')}
        {check('cond', 'in.qx_st_cond')}
        {check('auto_next', 'in.qx_st_next')}
      </View>
      {canEdit && (
        <Row style={styles.deeds}>
          {!isFirst && <Button icon="chev-up" a11y={wt('in.qx_up')} onPress={() => deeds.moveUp(key)} />}
          <Button icon="trash" title={wt('common.delete')} onPress={() => deeds.remove(key)} />
        </Row>
      )}
    </Panel>
  );
});

const styles = StyleSheet.create({
  fields: { gap: 14 },
  deeds: { justifyContent: 'flex-end' },
});
