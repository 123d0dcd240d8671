import type { Account } from '../state';

export type Message = {
  id: number;
  status: string;
  by: Account;
  body: string;
  /** What its writer calls the page, and its link. */
  page: string;
  url: string;
  /** 0 when it belongs to no project. */
  pid: number;
  device: string;
  /** For `sendPhoto`; empty without a screenshot. */
  shot: string;
  created_at: string;
  updated_at: string;
  admin_note: string;
  reply: string;
};
