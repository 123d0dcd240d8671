import { type Figure, orBlank, reader } from '@/core/data/reader';
import { isYes } from '@/core/figures';

export type Notification = {
  id: number;
  type: string;
  title: string;
  body?: string | null;
  project?: string | null;
  pid?: Figure;
  /** Where it leads within the app; else `url` does. */
  route?: string | null;
  url?: string | null;
  read: boolean;
  created_at: string;
};

/** GET `/api/notify.php?a=list`, the latest first. */
export type NotificationPage = { items: Notification[]; more: boolean; unread: number };

export const readPage = reader<NotificationPage>({
  items: [reader<Notification>({ created_at: orBlank })],
  more: isYes,
});

export type NotificationPrefs = { types: { type: string; label: string; muted: boolean }[] };

export const readPrefs = reader<NotificationPrefs>({ types: [] });

const NOTIFY_ICONS = {
  chat: 'message-square',
  insp: 'check-square',
  task: 'clipboard',
  task_due: 'clock',
  daily: 'edit-3',
  purchase: 'shopping-cart',
  defect: 'alert-triangle',
  hse: 'shield',
  reminder: 'repeat',
  other: 'bell',
} as const;

export const iconOf = (type: string) => NOTIFY_ICONS[type as keyof typeof NOTIFY_ICONS] ?? 'bell';
