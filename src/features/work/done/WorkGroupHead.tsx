import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Select } from '@/kit/Select';
import { CONTROL, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { workPercent } from '../units/prefs';
import type { WorkGroup } from '../units/rows';
import { allSteps, openSteps } from './finishing';
import type { Setting } from './setting';

type Props = {
  setting: Setting;
  group: WorkGroup;
  byAssembly: boolean;
  isClosed: boolean;
  onFold: () => void;
  /** Finishes steps of the whole stage. */
  onStage: (steps: readonly string[]) => void;
};

const ALL = 'all steps';

/** Stands over the parts of a stage or an assembly. */
export function WorkGroupHead({ setting, group, byAssembly, isClosed, onFold, onStage }: Props) {
  const { key, rows, mean } = group;
  const title = byAssembly ? key || wt('hg.d1_no_asm') : stageTitle(setting, key);
  const steps = openSteps(setting);
  const all = allSteps(setting);
  const choices = all.length > 1 ? [[ALL, t('Tüm adımlar')] as const, ...steps] : steps;
  return (
    <View style={styles.head}>
      <Pressable role="button" aria-expanded={!isClosed} onPress={onFold} style={styles.fold}>
        <View style={styles.titles}>
          <TrText role="heading" style={WT.h2}>
            {title}
          </TrText>
          <TrText style={WT.note}>{dotted(wt('hg.n_parts', { n: rows.length }), workPercent(mean, true))}</TrText>
        </View>
        <WIcon name={isClosed ? 'chev-down' : 'chev-up'} />
      </Pressable>
      {setting.can.write && !byAssembly && !isClosed && (
        <Select
          label={wt('hg.stage_all')}
          placeholder={wt('hg.pick_step')}
          value=""
          options={choices.map(([step, name]) => [step, wt('hg.step_done', { s: name })] as const)}
          onChange={step => onStage(step === ALL ? all : [step])}
        />
      )}
    </View>
  );
}

export function stageTitle({ stages }: Setting, code: string): string {
  const stage = stages.find(each => each.code === code);
  return stage ? stageText(stage) : code || wt('hg.no_stage');
}

export const stageText = ({ code, name }: Setting['stages'][0]) => dotted(code, name !== code && name);

const styles = StyleSheet.create({
  head: { gap: 8, paddingTop: 8 },
  fold: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: CONTROL },
  titles: { flex: 1 },
});
