import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import type { PurchaseRow } from '../records';
import { selectAll, selectedIn } from '../rules/listing';
import { isToOrder } from '../rules/tabs';

type Props = {
  rows: PurchaseRow[];
  selected: number[];
  onSelect: (ids: number[]) => void;
  onReject: (ids: number[]) => void;
};

/** Selects requests to reject them together. */
export const Selection = ({ rows, selected, onSelect, onReject }: Props) => (
  <Panel>
    <Row style={{ justifyContent: 'space-between' }}>
      <Check
        label={wt('p5.buy.sel_all')}
        sub={wt('p5.buy.sel_n', { n: selected.length })}
        value={selectedIn(rows, selected).length === rows.filter(isToOrder).length}
        onChange={isOn => onSelect(selectAll(rows, selected, isOn))}
      />
      <Button
        kind="danger"
        title={wt('p5.buy.rej_sel')}
        disabled={!selected.length}
        onPress={() => onReject(selected)}
      />
    </Row>
  </Panel>
);
