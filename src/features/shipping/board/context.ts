import type { ShippingPackageDraft } from '../model/packages';
import type { ShippingAssignRequest, ShippingBoot, ShippingPlan } from '../records';
import type { useBoard } from './useBoard';

/** What lies over the board. */
export type ShippingSheet =
  | { name: 'capacity' }
  /** Without a plan, a new one. */
  | { name: 'plan'; plan?: ShippingPlan }
  | { name: 'assign'; request: ShippingAssignRequest }
  | { name: 'add'; plan: ShippingPlan };

/** What is to go into the next package, as ticked and typed, and by plan when it is to arrive. */
export type Packing = Omit<ShippingPackageDraft, 'eta' | 'plan'> & { etas: Record<number, string> };

/** What the parts of the board work with. */
export type BoardCtx = {
  pid: number;
  boot: ShippingBoot;
  /** May plan, and isn't looking as the one who receives. */
  canPack: boolean;
  change: ReturnType<typeof useBoard>['change'];
  packing: Packing;
  pack(change: Partial<Packing>): void;
  openSheet(sheet: ShippingSheet): void;
  closeSheet(): void;
  /** Says what was done. */
  tell(message: string): void;
};
