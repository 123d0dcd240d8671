import type { PageHost } from '@/core/data/host';
import type { BlockLink, ManagementView, ViewQuery, ViewState } from './records';

/** A sheet over the view: measures, "it has passed", a contract, the rules. `of` names the project. */
export type Dialog = { k: 'onlem' | 'gecti' | 'kar' | 'rules'; key?: string | number; of?: string };

/** What the blocks and sheets of the management view work with. */
export type ManagementHost = PageHost<ManagementView> & {
  state: ViewState;
  query: ViewQuery;
  /** Another state of the view. */
  ask: (query: ViewQuery) => void;
  /** Follows the link of a block or of one of its items. */
  open: (link: BlockLink) => void;
  openSheet: (sheet: Dialog) => void;
  /** After a change, once its sheet is closed. */
  reload: () => Promise<unknown>;
};
