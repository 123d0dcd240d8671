export type Message = {
  id: number;
  /** Who wrote it, by the id of his account. */
  user: number;
  at: string;
  body: string;
  /** The day that it is about; empty for the one it was written on. */
  day: string;
  /** As `sendPhoto` knows it. */
  photo?: string;
  sound?: { sec: number; bytes?: Buffer };
  /** The number of a document. */
  file?: number;
  isDeleted?: boolean;
  /** Names it on the phone that has sent it. */
  client_key?: string;
};
