import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { stName } from '../model/parts';
import type { NcrPieceProps } from '../pieces';
import { NcrStages } from '../repair/NcrStages';
import { Heading } from './Heading';
import type { View } from './lifeCycle';
import { mayEdit } from './rules';

type Props = NcrPieceProps & {
  panel: View['panel'];
  onPanel(panel: View['panel']): void;
  /** The repair was to begin, and now has its stages. */
  onPlanned(): Promise<unknown>;
};

/** The stages of the repair, for records that have them. The first is only where parts start. */
export function RepairPlan({ record, actions, panel, onPanel, onPlanned }: Props) {
  const { multi, can_upload, status } = record;
  if (!multi) return null;
  const mayPlan = mayEdit(record) || (can_upload && status !== 'void');

  async function close(isSaved: boolean) {
    if (isSaved && panel === 'stages_next') await onPlanned();
    onPanel('');
  }

  return (
    <>
      <Heading>{wt('ncr.stg_h2')}</Heading>
      <TrText style={WT.body}>{dotted(...multi.stages.slice(1).map(stage => stName(stage))) || '—'}</TrText>
      {mayPlan && !panel && <Button icon="edit" title={wt('ncr.stg_edit')} onPress={() => onPanel('stages')} />}
      {panel.startsWith('stages') && <NcrStages record={record} actions={actions} onDone={close} />}
    </>
  );
}
