import { packedQtyOther, posTotalQty } from '@/steel/packing';
import type { Position, SteelBaseReply } from '@/steel/records';

/** Finds how many pieces of a position are needed, and what the other lists of the kind leave of them. */
export function restFinder(reply: SteelBaseReply, kind: string, listId: string) {
  const packed = packedQtyOther(reply, kind, listId);
  return (position: Position) => {
    const needed = posTotalQty(reply, position);
    const open = needed - (packed.get(String(position.id)) ?? 0);
    return { needed, rest: Math.max(0, Math.round(open * 1000) / 1000) };
  };
}
