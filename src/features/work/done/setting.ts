import { wt } from '@/core/server/webDict';
import type { WorkUnit } from '@/steel/workRecords';
import type { WorkColumn, WorkDoneData } from '../units/records';

/** What all cards share. It stays the same object while parts change, so that a press draws one card. */
export type Setting = Omit<WorkDoneData, 'units' | 'summary'>;

/** A form that opens over the page: the work sheet, the shares, an NCR, or a load for some parts or one piece. */
export type WorkForm =
  | { name: 'sheet' | 'pay' }
  | { name: 'ncr'; unit: WorkUnit }
  | { name: 'ship'; keys: readonly string[]; piece?: number };

/** What can be done on a card. The object stays the same for good. */
export type CardActions = {
  /** Enters a step; piece 0 is the part as a whole. */
  onCell: (unit: WorkUnit, column: WorkColumn, piece: number) => void;
  /** Gives the part a step that it doesn't have. */
  onScope: (unit: WorkUnit, column: WorkColumn) => unknown;
  onUnplan: (unit: WorkUnit, piece: number) => unknown;
  onReopen: (unit: WorkUnit) => unknown;
  onReclose: (unit: WorkUnit) => void;
  onReceive: () => void;
  onForm: (form: WorkForm) => void;
  onSelect: (unit: WorkUnit) => void;
  onPieces: (unit: WorkUnit) => void;
  onDetail: (unit: WorkUnit) => void;
};

/** "ST-8-2": a piece of a part. */
export const pieceNo = ({ no }: Pick<WorkUnit, 'no'>, piece: number) => (piece ? `${no}-${piece}` : no);

/** Names the first and the last piece. A number isn't broken at its hyphens. */
export const piecesTitle = (unit: WorkUnit) => {
  const whole = (piece: number) => pieceNo(unit, piece).replaceAll('-', '-\u2060');
  return wt('hg.unit_by_unit', { a: whole(1), b: whole(unit.n) });
};
