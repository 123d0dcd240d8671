import type { PickedFile } from '@/core/server/client';
import type { SiteHref } from '@/shell/nav/records';
import type { NcrChanges, NcrSaved } from './model/saveNcr';
import type { NcrStep } from './model/tables';
import type { NcrListReply, NcrMulti, NcrRecord, NcrScope, NcrUnit } from './records';

/** What the pieces of a record can do with it: `useNcr` gives it to the record sheet and to the control page. */
export type NcrActions = {
  /** Asks for something else of the record's project; `more` follows the address: "&project=7". */
  ask(action: string, more?: string): Promise<unknown>;
  /** Sends a change and shows the record that comes back. */
  change(action: string, body: object): Promise<object | undefined>;
  /** Sends photos and shows the record that comes back. */
  addPhotos(action: string, files: PickedFile[], more?: string): Promise<object | undefined>;
  /** Stores changed fields or a move; undefined when a colleague was faster, which the user is told. `now`: just loaded. */
  save(changes: NcrChanges, now?: NcrRecord): Promise<NcrSaved | undefined>;
  /** Sends a change of another record that takes something from this one, and loads this one again. */
  changeOther(action: string, body: { key: string; [more: string]: unknown }): Promise<object | undefined>;
  /** Shows the record as it is by now, and gives it. */
  look(): Promise<NcrRecord>;
};

/** The parts, the followers, the cost. */
export type NcrPieceProps = { record: NcrRecord; actions: NcrActions };

/** `openLink` leaves the record's sheet, which would lie over the page. */
export type NcrPartsProps = NcrPieceProps & { openLink(href: SiteHref): unknown };

/** `isPage`: it stands on a page of its own, which shows the followers itself. */
export type NcrControlProps = NcrPieceProps & { isPage?: boolean };

/** Without `onDone`, the stages can't be left unsaved. */
export type NcrStagesProps = NcrPieceProps & { onDone?(isSaved: boolean): unknown };

export type NcrPartPhotosProps = { multi: NcrMulti };

/** `step` is the one whose section is open. */
export type NcrFlowProps = { record: NcrRecord; step: NcrStep | ''; onStep(step: NcrStep): void };

export type SharePanelProps = {
  record: NcrRecord;
  list: NcrListReply;
  /** Leaves the record's sheet, which would lie over the page, and opens the link. */
  openLink(href: SiteHref): unknown;
  onClose(): void;
};

/** What creation begins with: a part, the wish to add one to an open record, or nothing. */
export type NcrStart = { mode?: 'add'; unit?: NcrUnit & { label: string } };

/** The new record, or the one that got the part; `missing` when a missing item was recorded instead. */
export type NcrCreated = { item?: Pick<NcrRecord, 'key' | 'code'> | null; missing?: unknown };

export type CreateNcrProps = {
  list: NcrListReply;
  scope: NcrScope;
  start: NcrStart;
  onClose(): void;
  onDone(created: NcrCreated): unknown;
};
