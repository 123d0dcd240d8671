import { wt } from '@/core/server/webDict';
import { Button, type ButtonKind } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Caption } from '../list/Caption';
import type { PurchaseDetailRecord } from '../records';
import { actionsOf } from '../rules/actions';

export type ActionKey = ReturnType<typeof actionsOf>[number]['key'] | 'edit' | 'withdraw' | 'del';

type Props = { record: PurchaseDetailRecord; disabled: boolean; onPress: (action: ActionKey) => unknown };

/** Everything that the user can do with a request now. */
export function Actions({ record, disabled, onPress }: Props) {
  const can = record.can ?? {};
  const known: (false | undefined | { key: ActionKey; label: string })[] = [
    can.edit && { key: 'edit', label: wt('p5.buy.edit_h') },
    ...actionsOf(record),
    can.withdraw && { key: 'withdraw', label: wt('p5.buy.withdraw') },
    can.del && { key: 'del', label: wt('p5.buy.del') },
  ];
  const actions = known.filter(action => !!action);
  if (!actions.length) return null;
  const main = can.order ? 'order' : can.pick ? '' : 'recv';
  const kindOf = (key: ActionKey): ButtonKind | undefined => (key === main ? 'pri' : undefined);
  return (
    <Panel bodyStyle={{ gap: 10 }}>
      {can.noappr && can.order && <TrText style={[WT.text, { color: W.red }]}>{wt('p5.buy.noappr_h')}</TrText>}
      <Row>
        {actions.map(({ key, label }) => (
          <Button key={key} title={label} kind={kindOf(key)} disabled={disabled} onPress={() => onPress(key)} />
        ))}
      </Row>
      <Caption>{can.recall && wt('p5.buy.q_recall_hint')}</Caption>
      <Caption>{can.rent && wt('p5.buy.rent_info')}</Caption>
    </Panel>
  );
}
