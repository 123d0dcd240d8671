import { type Figure, reader } from '@/core/data/reader';

/** The server sends 0 and 1 as numbers or as text: read them with `isYes` of `core/figures`. */
export type Flag = Figure | boolean;

export type ChatMessage = {
  id: Figure;
  user_id: Figure;
  user_name: string;
  /** "2030-05-03 14:07:12" */
  created_at: string;
  /** The day that it is about, where that isn't the one it was written on. */
  event_date?: string | null;
  body?: string | null;
  photo_id?: Figure;
  /** The server deletes photos and voice messages after a while. */
  has_thumb?: Flag;
  has_full?: Flag;
  was_audio?: Flag;
  has_audio?: Flag;
  audio_sec?: Figure;
  file_id?: Figure;
  /** Empty when the document is gone. */
  file_name?: string | null;
  file_size?: Figure;
};

/** One as the chat shows it: `unsent` says so of what is still on the phone. */
export type ShownMessage = ChatMessage & { unsent?: string };

/** `/api.php?action=field_chat_get`: all messages, or those after the last one that the app knows. */
export type ChatReply = {
  /** The oldest first. */
  messages: ChatMessage[];
  /** Those deleted meanwhile, and the users whom this one has blocked. */
  deleted: Figure[];
  blocked: Figure[];
  /** The addresses of pictures, by user. */
  avatars: Record<string, string>;
  me: number;
  write?: boolean;
  /** May delete any message. */
  admin?: boolean;
  /** Whom a message can be addressed to: the name of the project manager. */
  pm?: string;
  /** Looks into reported messages. */
  moderation_admin?: boolean;
};

export const readChat = reader<ChatReply>({ messages: [], deleted: [], blocked: [], avatars: {} });
