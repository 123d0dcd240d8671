import { PlanPicker } from '../forms/PlanPicker';
import { AddPartsSheet } from './AddPartsSheet';
import { CapacitySheet } from './CapacitySheet';
import type { SheetHost, ShippingSheet } from './host';
import { PlanSheet } from './PlanSheet';

/** The sheet that lies over the board. */
export function Sheets({ host, open }: { host: SheetHost; open: ShippingSheet }) {
  const { pid, send, closeSheet, tell } = host;
  switch (open.name) {
    case 'capacity':
      return <CapacitySheet host={host} />;
    case 'plan':
      return <PlanSheet host={host} plan={open.plan} />;
    case 'assign':
      return (
        <PlanPicker
          pid={pid}
          request={open.request}
          onAssign={body => send('plan_add', body)}
          onClose={closeSheet}
          onDone={message => {
            closeSheet();
            tell(message);
          }}
        />
      );
    case 'add':
      return <AddPartsSheet host={host} plan={open.plan} />;
  }
}
