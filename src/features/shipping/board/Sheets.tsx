import { PlanPicker } from '../forms/PlanPicker';
import { AddPartsSheet } from './AddPartsSheet';
import { CapacitySheet } from './CapacitySheet';
import type { SheetCtx, ShippingSheet } from './context';
import { PlanSheet } from './PlanSheet';

/** The sheet that lies over the board. */
export function Sheets({ ctx, open }: { ctx: SheetCtx; open: ShippingSheet }) {
  const { pid, change, closeSheet, tell } = ctx;
  switch (open.name) {
    case 'capacity':
      return <CapacitySheet ctx={ctx} />;
    case 'plan':
      return <PlanSheet ctx={ctx} plan={open.plan} />;
    case 'assign':
      return (
        <PlanPicker
          pid={pid}
          request={open.request}
          onAssign={body => change('plan_add', body)}
          onClose={closeSheet}
          onDone={message => {
            closeSheet();
            tell(message);
          }}
        />
      );
    case 'add':
      return <AddPartsSheet ctx={ctx} plan={open.plan} />;
  }
}
