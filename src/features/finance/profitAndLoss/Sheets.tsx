import { BudgetSheet } from './BudgetSheet';
import { ContractSheet } from './ContractSheet';
import { ErpSheet } from './ErpSheet';
import type { PnlHost } from './host';
import { ItemSheet, type OpenItem } from './ItemSheet';
import { PlanSheet } from './PlanSheet';
import type { ErpEntry } from './records';
import { TargetSheet } from './TargetSheet';

/** What lies over the page. */
export type OpenPnl =
  | { sheet: 'contract' | 'plan' | 'budgets' | 'target' }
  | { sheet: 'item'; item: OpenItem }
  | { sheet: 'erp'; entry?: ErpEntry };

type Props = { host: PnlHost; open: OpenPnl; onClose: () => void };

export function Sheets({ open, ...props }: Props) {
  switch (open.sheet) {
    case 'contract':
      return <ContractSheet {...props} />;
    case 'plan':
      return <PlanSheet {...props} />;
    case 'budgets':
      return <BudgetSheet {...props} />;
    case 'target':
      return <TargetSheet {...props} />;
    case 'item':
      return <ItemSheet {...props} opened={open.item} />;
    case 'erp':
      return <ErpSheet {...props} entry={open.entry} />;
  }
}
