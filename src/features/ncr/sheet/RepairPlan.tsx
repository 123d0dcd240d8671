import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { stName } from '../model/parts';
import type { NcrMulti } from '../records';
import { Heading } from './Line';

/** The stages of the repair. The first is only where parts start. */
export const RepairPlan = ({ multi }: { multi: NcrMulti }) => (
  <>
    <Heading>{wt('ncr.stg_h2')}</Heading>
    <TrText style={WT.body}>{dotted(...multi.stages.slice(1).map(stage => stName(stage))) || '—'}</TrText>
  </>
);
