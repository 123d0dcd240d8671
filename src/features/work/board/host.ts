import type { WorkRowsReply } from '../units/records';
import type { AwBoard, AwCheckKey, AwGroupKey, AwPart, AwPiece } from './records';

/** GET `/api/app.php?a=project`: what the board and its papers say of their project. */
export type AwProject = { number?: string | null; name?: string | null; pm?: string | null };

/** One check of one piece of a part. */
export type AwCheckAt = { unit: string; k: number; check: AwCheckKey };

/** What opens over the board. */
export type BoardForm =
  /** Chooses the part of a non-conformance. */
  | { name: 'pick' }
  | { name: 'ncr'; part: AwPart; k: number }
  | { name: 'check'; at: AwCheckAt }
  | { name: 'people' | 'dates'; part: AwPart; piece: AwPiece; group: AwGroupKey };

/** What the parts of the screen can have it do. The object stays the same while the screen stands. */
export type BoardActions = {
  /** Shows a part piece by piece; an empty key leads back to the board. */
  onPart: (key: string) => void;
  /**
   * Steps were saved: what to say of it, and the parts as they stand now, which `sendSaves` brings along. They show at
   * once; without them the board is loaded again, which takes long.
   */
  onSaved: (message: string, rows: WorkRowsReply | null) => unknown;
  onForm: (form: BoardForm) => void;
  /** Reports a non-conformance of a part that is yet to be chosen. */
  onNcr: () => unknown;
  /** Opens what is written down of a check. */
  onReport: (at: AwCheckAt) => unknown;
};

export type PieceProps = { part: AwPart; piece: AwPiece; can: AwBoard['can']; actions: BoardActions };
