import type { ShippingAssignRequest, ShippingBoot, ShippingPlan } from '../records';
import type { useBoard } from './useBoard';

/** What lies over the board. */
export type ShippingSheet =
  | { name: 'capacity' }
  /** Without a plan, a new one. */
  | { name: 'plan'; plan?: ShippingPlan }
  | { name: 'assign'; request: ShippingAssignRequest }
  | { name: 'add'; plan: ShippingPlan };

/** What the parts of the board work with. */
export type BoardCtx = {
  pid: number;
  boot: ShippingBoot;
  /** May plan, and isn't looking as the one who receives. */
  canPack: boolean;
  change: ReturnType<typeof useBoard>['change'];
  /** By `shippingRowKey`: false for planned parts that were unticked. */
  selection: Record<string, boolean>;
  select(row: string, isChosen: boolean): void;
  openSheet(sheet: ShippingSheet): void;
  closeSheet(): void;
  /** Says what was done. */
  tell(message: string): void;
};
