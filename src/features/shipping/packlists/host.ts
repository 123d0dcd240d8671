import type { SteelBase } from '@/steel/model';
import type { PackRights } from '@/steel/packRights';
import type { PackList } from '@/steel/records';
import type { PackListState } from '../records';
import type { PackDraft } from './edit/draft';
import type { usePackLists } from './usePackLists';

/** What lies over the page. */
export type PackListsSheet =
  | { at: 'picker' }
  | { at: 'editor'; draft: PackDraft }
  | { at: 'receipt'; list: PackList; state?: PackListState }
  | { at: 'note' };

/** What the parts of the page share. */
export type PackHost = Pick<ReturnType<typeof usePackLists>, 'stateOf' | 'look' | 'send' | 'isAsKnown' | 'reload'> & {
  pid: number;
  base: SteelBase;
  can: PackRights;
  /** The server lets the user set any status. */
  isFree: boolean;
  openSheet: (sheet: PackListsSheet) => void;
  /** Closes the list that is open. */
  closeList: () => void;
};
