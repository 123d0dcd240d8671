import { reader } from '@/core/data/reader';
import { toNumber } from '@/core/figures';

export type ChatEntry = {
  pid: number;
  number?: string | null;
  name: string;
  unread?: number;
  last?: { who?: string | null; text?: string | null; at: string } | null;
};

/** `/api/app_inbox.php?a=chats` */
export type ChatList = { total: number; chats: ChatEntry[] };

export const readChats = reader<ChatList>({
  total: toNumber,
  chats: [reader<ChatEntry>({ pid: toNumber, unread: toNumber })],
});
