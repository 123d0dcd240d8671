import { memo } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import type { PurchaseLine } from './records';
import { UnitField } from './UnitField';

type Props = {
  place: number;
  line: PurchaseLine;
  units: readonly string[];
  isLocked: boolean;
  isOnly: boolean;
  onChange: (place: number, change: Partial<PurchaseLine>) => void;
  onRemove: (place: number) => void;
};

/** There may be fifty of them, and only one is typed in. */
export const LinePanel = memo(function LinePanel(props: Props) {
  const { place, line, units, isOnly, isLocked, onRemove } = props;
  const onChange = (change: Partial<PurchaseLine>) => props.onChange(place, change);
  return (
    <Panel
      compactHeader
      title={dotted(wt('p5.buy.c.what'), String(place + 1))}
      extra={
        !isOnly && (
          <Button
            sm
            kind="ghost"
            icon="x"
            title={wt('common.delete')}
            disabled={isLocked}
            onPress={() => onRemove(place)}
          />
        )
      }
      bodyStyle={{ gap: 12 }}
    >
      <TextField
        label={wt('p5.buy.c.what')}
        placeholder={wt('p5.buy.ph.what')}
        value={line.what}
        editable={!isLocked}
        onChangeText={what => onChange({ what })}
      />
      <TextField
        multiline
        label={wt('p5.buy.c.spec')}
        placeholder={wt('p5.buy.ph.spec')}
        value={line.spec}
        editable={!isLocked}
        onChangeText={spec => onChange({ spec })}
      />
      <Row>
        <TextField
          label={wt('p5.buy.c.qty')}
          keyboardType="decimal-pad"
          value={line.qty}
          editable={!isLocked}
          onChangeText={qty => onChange({ qty })}
          style={half}
        />
        <UnitField value={line.unit} units={units} isLocked={isLocked} onChange={unit => onChange({ unit })} />
      </Row>
    </Panel>
  );
});
