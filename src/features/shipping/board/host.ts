import type { PageHost } from '@/core/data/host';
import type { LiveStore } from '@/core/liveStore';
import type { PackChoices } from '../model/packages';
import type { ShippingAssignRequest, ShippingBoot, ShippingPackage, ShippingPlan } from '../records';
import type { useBoard } from './useBoard';

/** What lies over the board. */
export type ShippingSheet =
  | { name: 'capacity' }
  /** Without a plan, a new one. */
  | { name: 'plan'; plan?: ShippingPlan }
  | { name: 'assign'; request: ShippingAssignRequest }
  | { name: 'add'; plan: ShippingPlan };

/** What the parts of the board work with. */
export type BoardHost = Pick<PageHost<ShippingBoot>, 'data' | 'look' | 'tell'> & {
  pid: number;
  /** May plan, and isn't looking as the one who receives. */
  canPack: boolean;
  send: ReturnType<typeof useBoard>['send'];
  /** For the next packages. */
  packing: LiveStore<PackChoices>;
  /** By plan, when its package is to arrive. */
  etas: Record<number, string>;
  setEta(plan: number, day: string): void;
  openSheet(sheet: ShippingSheet): void;
  /** Says that a package was made, and leads to it. */
  tellMade(id: ShippingPackage['id']): void;
  /** Brings a package into view. */
  seek(id: ShippingPackage['id']): void;
};

/** For what lies over the board. */
export type SheetHost = BoardHost & { closeSheet(): void };
