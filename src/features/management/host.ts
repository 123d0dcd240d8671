import type { BlockLink, ManagementView, ViewQuery, ViewState } from './records';

/** A sheet over the view: measures, "it has passed", a contract, the rules. `of` names the project. */
export type Dialog = { k: 'onlem' | 'gecti' | 'kar' | 'rules'; key?: string | number; of?: string };

/** What the blocks and sheets of the management view work with. */
export type Host = {
  state: ViewState;
  query: ViewQuery;
  /** Another state of the view. */
  ask: (query: ViewQuery) => void;
  /** Follows the link of a block or of one of its items. */
  open: (link: BlockLink) => void;
  openSheet: (sheet: Dialog) => void;
  /** `/api/yonetim.php?a=…` */
  post: <Reply = unknown>(operation: string, body: object) => Promise<Reply>;
  /** Says above the blocks what was done. */
  tell: (text: string) => void;
  reload: () => Promise<unknown>;
  /** Loads the view again, shows it and gives it: before a change of what others change too. */
  look: () => Promise<ManagementView>;
};
