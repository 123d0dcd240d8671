import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { stageName } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import { NcrStages } from '../repair/NcrStages';
import { Heading } from './Heading';
import type { View as Shown } from './lifeCycle';
import { isUnplanned, mayEdit } from './rules';

type Props = NcrPieceProps & {
  panel: Shown['panel'];
  onPanel(panel: Shown['panel']): void;
  /** The repair was to begin, and now has its stages. */
  onPlanned(): Promise<unknown>;
};

/** The stages of the repair, for records that have them. The first is only where parts start. */
export function RepairPlan({ record, actions, panel, onPanel, onPlanned }: Props) {
  const { multi, can_upload, status } = record;
  const isPlanning = panel.startsWith('stages');
  // The button that begins the repair stands far above.
  const plan = useRevealed(isPlanning);
  if (!multi) return null;
  // Until then the only one is called "done", as if the repair were.
  const stages = !isUnplanned(multi) && dotted(...multi.stages.slice(1).map(stage => stageName(stage)));
  const mayPlan = mayEdit(record) || (can_upload && status !== 'void');

  async function close(isSaved: boolean) {
    if (isSaved && panel === 'stages_next') await onPlanned();
    onPanel('');
  }

  return (
    <View ref={plan} style={styles.plan}>
      <Heading>{wt('ncr.stg_h2')}</Heading>
      <TrText style={WT.body}>{stages || '—'}</TrText>
      {mayPlan && !panel && <Button icon="edit" title={wt('ncr.stg_edit')} onPress={() => onPanel('stages')} />}
      {isPlanning && <NcrStages record={record} actions={actions} onDone={close} />}
    </View>
  );
}

const styles = StyleSheet.create({ plan: { gap: 12 } });
