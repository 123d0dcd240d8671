import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** At the foot of a record, for the few who may take it away altogether. */
export const DeleteRow = ({ onPress }: { onPress: () => unknown }) => (
  <Row>
    <TrText style={WT.note}>{wt('hse.del_hint')}</TrText>
    <Button kind="ghost" icon="trash" title={wt('hse.del')} onPress={onPress} />
  </Row>
);
