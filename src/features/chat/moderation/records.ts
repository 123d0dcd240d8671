import { type Figure, reader } from '@/core/data/reader';
import type { Flag } from '../records';

export const REPORT_STATES = ['new', 'review', 'resolved', 'dismissed'] as const;

export type ReportState = (typeof REPORT_STATES)[number];

export type ChatReport = {
  id: number;
  /** Who wrote the message. */
  user_name: string;
  reporter_name: string;
  reason: string;
  status: ReportState;
  created_at: string;
  admin_note?: string | null;
  message_body?: string | null;
  photo_id?: Figure;
  has_audio?: Flag;
  file_id?: Figure;
};

/** `/api/chat_moderation.php?a=list`, the latest first. */
export type ReportPage = { rows: ChatReport[]; more?: boolean };

export const readReports = reader<ReportPage>({ rows: [] });

/** `/api/chat_moderation.php?a=get` */
export type BlockList = { blocked: { id: number; name: string }[] };

export const readBlocked = reader<BlockList>({ blocked: [] });
