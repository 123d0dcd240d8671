import { reader } from '@/core/data/reader';
import type { SpeedRow } from '@/features/dashboard/records';

/** `/api/speed.php`: how much of a product type an hour of work brings. */
export type SpeedReply = { rows: SpeedRow[]; type_names: Record<string, string> };

export const readSpeed = reader<SpeedReply>({ rows: [], type_names: {} });
