import type { NoticeForm } from './rules';

/** What each part of the form gets. */
export type NoticeFields = {
  values: NoticeForm;
  edit: (change: Partial<NoticeForm>) => void;
  canWrite: boolean;
};
