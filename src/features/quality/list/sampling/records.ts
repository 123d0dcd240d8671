import { type Figure, reader } from '@/core/data/reader';
import type { InspectionStatus } from '../../records';

/** GET `/api/inspections.php?a=sample`, and the reply to a change of it: which pieces are inspected in full. */
export type InspectionSample = {
  /** In %. */
  rate: Figure;
  /** How many there are, of how many pieces, and how many were drawn by the server. */
  n: number;
  tot: number;
  auto_n: number;
  can_rate?: boolean;
  can_edit?: boolean;
  /** Those that may be added. */
  units: SampleUnit[];
  rows: SampleRow[];
  /** Those that somebody took out. */
  removed: (SamplePiece & { stage_name?: string | null })[];
};

type SamplePiece = { sid: string; label: string; prof?: string | null; cls?: string | null };

export type SampleUnit = Omit<SamplePiece, 'cls'> & { stage?: string | null };

export type SampleRow = SamplePiece & {
  kind: 'pos' | 'group';
  id: string;
  name?: string | null;
  stage_name?: string | null;
  kg?: Figure;
  /** Null: not begun. */
  insp?: { id: number; seq: number; status: InspectionStatus; who?: string | null } | null;
};

export const readSample = reader<InspectionSample>({ units: [], rows: [], removed: [] });
