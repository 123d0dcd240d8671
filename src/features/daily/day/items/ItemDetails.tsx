import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { type DayItem, partKey, shortHours } from '../dayForm';
import { useDayHost } from '../host';
import type { DayPart } from '../records';
import type { ItemDeeds } from './itemDeeds';
import { hoursByPhase, hoursOn, isPart } from './itemRules';
import { People } from './People';
import { StepRow } from './StepRow';

type Props = { item: DayItem; part?: DayPart; deeds: ItemDeeds };

/** Everything about an item that can be changed. */
export function ItemDetails({ item, part, deeds }: Props) {
  const { pid, record, canEdit } = useDayHost();
  const { key, kind, id } = item;
  return (
    <>
      {part && <Steps item={item} part={part} deeds={deeds} />}
      <People item={key} deeds={deeds} />
      {record.stages.length > 0 && kind !== 'wait' && <Stage item={item} part={part} deeds={deeds} />}
      <View style={styles.buttons}>
        {isPart(item) && (
          <Button
            kind="ghost"
            icon="ext"
            title={wt('day.part_page')}
            onPress={() => openHref(`/part.php?pid=${pid}&kind=${kind}&id=${encodeURIComponent(id)}`)}
          />
        )}
        {canEdit && <Button kind="ghost" icon="trash" title={wt('common.delete')} onPress={() => deeds.remove(key)} />}
      </View>
    </>
  );
}

function Steps({ item, part, deeds }: Props & { part: DayPart }) {
  const { list, form, canEdit, canProgress } = useDayHost();
  const steps = list.steps.filter(({ key }) => !part.off.includes(key));
  const phases = hoursByPhase(
    hoursOn(form, item.key),
    steps.filter(({ key }) => item.steps.includes(key)),
  );
  return (
    <>
      {steps.map(step => {
        const before = toNumber(part.pct[step.key]);
        return (
          <StepRow
            key={step.key}
            item={item.key}
            step={step}
            isWorked={item.steps.includes(step.key)}
            before={before}
            percent={form.progress[partKey(part)]?.[step.key] ?? before}
            canEdit={canEdit}
            canProgress={canProgress}
            deeds={deeds}
          />
        );
      })}
      {phases.length > 0 && (
        <TrText style={WT.cap}>
          {`${wt('day.ph_split')}: ${phases.map(([phase, hours]) => `${phase} ${shortHours(hours)}`).join(' · ')}`}
        </TrText>
      )}
    </>
  );
}

/** What the hours count for. */
function Stage({ item, part, deeds }: Props) {
  const { record, canEdit } = useDayHost();
  if (!canEdit) return item.stage !== '' && <TrText style={WT.cap}>{`${wt('day.stg_pick')} ${item.stage}`}</TrText>;
  const own = part?.stage ? wt('day.stg_auto', { s: part.stage }) : wt('day.stg_none');
  const stages = record.stages.map(({ code, name }) => [code, dotted(code, name)] as const);
  return (
    <Select
      label={wt('day.stg_pick')}
      value={item.stage}
      options={[['', own], ...stages]}
      onChange={stage => deeds.setStage(item.key, stage)}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
});
