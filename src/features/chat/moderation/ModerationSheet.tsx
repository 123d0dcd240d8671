import type { ChatMessage } from '../records';
import { BlockedSheet } from './BlockedSheet';
import { MessageSheet } from './MessageSheet';
import { ReportsSheet } from './ReportsSheet';

export type Moderation = { mode: 'message'; message: ChatMessage } | { mode: 'blocked' | 'reports' };

type Props = {
  pid: number;
  open: Moderation;
  /** Somebody was blocked, or nobody is any more whom the user has named. */
  onChanged: (blocked?: ChatMessage['user_id']) => Promise<unknown>;
  onClose: () => void;
};

export function ModerationSheet({ pid, open, onChanged, onClose }: Props) {
  if (open.mode === 'message') return <MessageSheet {...{ pid, onChanged, onClose }} message={open.message} />;
  return open.mode === 'blocked' ? <BlockedSheet {...{ onChanged, onClose }} /> : <ReportsSheet onClose={onClose} />;
}
