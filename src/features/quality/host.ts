import type { PageHost } from '@/core/data/host';
import { type Inspection, type InspectionList, readInspectionList } from './records';

/** Which inspections a screen is about. */
export type InspScope = {
  /** 0: of all projects. */
  pid: number;
  /** Only those that the user makes himself. */
  isMine: boolean;
  area: 'shop' | 'site' | '';
};

/** What the list of inspections hands to its cards and sheets. */
export type InspectionsHost = InspScope &
  Pick<PageHost<InspectionList>, 'data' | 'look' | 'tell'> & {
    /** Takes the fields of the list that came with a reply. */
    merge(reply: Partial<InspectionList>): void;
    reload(): Promise<void>;
    openSheet(sheet: InspSheet): void;
    closeSheet(): void;
    /** Takes inspections out of the selection once they are dealt with. */
    deselect(ids: number[]): void;
  };

/** At most one is open. */
export type InspSheet =
  | { sheet: 'do' | 'report'; inspection: Inspection }
  | { sheet: 'start' | 'lists' }
  | { sheet: 'assign'; pid?: number }
  | { sheet: 'part'; preset?: PresetPart }
  | { sheet: 'manage'; inspections: Inspection[]; operation?: 'reassign' | 'due' | 'cancel' }
  | { sheet: 'bulkPass'; inspections: Inspection[] };

/** A sampled part whose inspection is to be started. */
export type PresetPart = { kind: 'pos' | 'group'; id: string; label: string; onCreated(): void };

/** The address of a request; `more` follows as it is: "&id=7". */
export const inspectionPath = ({ pid, isMine, area }: InspScope, action: string, more = '') =>
  `/api/inspections.php?a=${action}${pid ? `&pid=${pid}` : ''}${isMine ? '&mine=1' : ''}${area && `&area=${area}`}${more}`;

export const mergeList = (list: InspectionList, reply: Partial<InspectionList>) =>
  readInspectionList({ ...list, ...reply });
