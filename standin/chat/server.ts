import type { ChatMessage, ChatReply } from '@/features/chat/records';
import { allPhotos } from '../photoBrowser/photos';
import { sendPhoto } from '../photoBrowser/uploads';
import { isManager } from '../projects/projectList';
import { type Actions, type Pages, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { fileReply, keepUpload } from '../uploads';
import { roleOf } from '../users/roles';
import { chats } from './list';
import {
  addMessage,
  blockedBy,
  deleteMessage,
  documents,
  isSoundKept,
  markRead,
  messages,
  messagesFor,
} from './messages';
import { moderation } from './moderation';
import type { Message } from './records';

/** A full load brings no more than the latest. */
const MOST = 2000;

const canWrite = (user: Account) => roleOf(user) !== 'viewer';

/** Whom the team can ask; not himself. */
const managerOf = ({ users }: State, pid: number, asking: Account) =>
  users.find(user => user.role === 'project_manager' && user.projects.includes(pid) && user !== asking);

function recordOf(state: State, message: Message): ChatMessage {
  const { id, user, at, body, day, photo, sound, file } = message;
  const paper = file ? documents(state)[file - 1] : undefined;
  return {
    id,
    user_id: user,
    user_name: state.users.find(each => each.id === user)?.name ?? '',
    created_at: at,
    event_date: day,
    body,
    photo_id: photo ?? '',
    has_thumb: photo ? 1 : 0,
    has_full: photo ? 1 : 0,
    was_audio: sound ? 1 : 0,
    has_audio: isSoundKept(message) ? 1 : 0,
    audio_sec: sound?.sec ?? 0,
    file_id: file ?? '',
    file_name: paper?.name ?? '',
    file_size: paper?.size ?? 0,
  };
}

type Sent = {
  body?: string;
  event_date?: string;
  ask_pm?: 1;
  photo_id?: string;
  file_id?: number;
  audio?: string;
  audio_sec?: number;
  client_key?: string;
};

const bytesOf = (base64 = '') => Buffer.from(base64.replace(/^data:[^,]*,/, ''), 'base64');

const field: Actions = {
  async field_chat_get(c): Promise<ChatReply> {
    const { state, user } = c.var;
    const pid = projectId(c);
    const { after_id = 0 } = await c.req.json<{ after_id?: number }>();
    markRead(state, user, pid);
    const seen = messagesFor(state, user, pid).filter(({ id }) => id > Number(after_id));
    const pictures = state.users.flatMap(({ id, avatar }) => (avatar ? [[id, avatar]] : []));
    return {
      messages: seen.slice(-MOST).map(message => recordOf(state, message)),
      deleted: messages(state, pid).flatMap(({ id, isDeleted }) => (isDeleted ? [id] : [])),
      blocked: [...blockedBy(state, user)],
      avatars: Object.fromEntries(pictures),
      me: user.id,
      write: canWrite(user),
      admin: isManager(user),
      pm: managerOf(state, pid, user)?.name ?? '',
      moderation_admin: roleOf(user) === 'admin',
    };
  },
  async field_chat_send(c) {
    const { state, user } = c.var;
    const pid = projectId(c);
    if (!canWrite(user)) refuse('Bu işlem için yetkiniz yok.', 403);
    const sent = await c.req.json<Sent>();
    const { body = '', event_date: day, photo_id: photo, file_id: file, audio, audio_sec, ask_pm, client_key } = sent;
    const known = messages(state, pid).find(each => client_key && each.client_key === client_key);
    if (known) return { ok: true, id: known.id };
    if (file && !documents(state)[file - 1]) refuse('Bulunamadı.');
    const sound = audio ? { sec: Number(audio_sec), bytes: bytesOf(audio) } : undefined;
    if (!body.trim() && !photo && !file && !sound) refuse('Mesaj boş.');
    const asked = ask_pm && managerOf(state, pid, user);
    const { id } = addMessage(state, user, pid, { body, day, photo, file, sound, client_key }, asked);
    return { ok: true, id };
  },
  async field_chat_delete(c) {
    const { state, user } = c.var;
    const { id } = await c.req.json<{ id: number }>();
    const message = messages(state, projectId(c)).find(each => each.id === id) ?? refuse('Bulunamadı.', 404);
    if (!canWrite(user) || (message.user !== user.id && !isManager(user))) refuse('Bu işlem için yetkiniz yok.', 403);
    deleteMessage(state, message);
    return { ok: true };
  },
  async field_photo_upload(c) {
    projectId(c);
    const { full = '' } = await c.req.json<{ full?: string; thumb?: string }>();
    const bytes = new Uint8Array(bytesOf(full));
    if (!bytes.length) refuse('Dosya alınamadı — tekrar deneyin.');
    return { id: keepUpload(c.var.state, new File([bytes], 'foto.jpg'), c.var.user) };
  },
  /** Also the photos of reports on parts. */
  field_photo_get(c) {
    const pid = projectId(c);
    return sendPhoto(c, c.req.query('id'), () => allPhotos(c.var.state, pid));
  },
  async field_file_upload(c) {
    projectId(c);
    const file = (await c.req.formData()).get('file');
    if (!file || typeof file === 'string') refuse('Dosya alınamadı — tekrar deneyin.');
    return { id: documents(c.var.state).push(file as File) };
  },
  field_file_get(c) {
    const { state } = c.var;
    const id = Number(c.req.query('id'));
    const isSent = messages(state, projectId(c)).some(({ file, isDeleted }) => file === id && !isDeleted);
    const file = (isSent && documents(state)[id - 1]) || refuse('Bulunamadı.', 404);
    return fileReply(c, file.name, file.stream());
  },
  field_audio_get(c) {
    const message = messages(c.var.state, projectId(c)).find(({ id }) => id === Number(c.req.query('id')));
    if (!message || message.isDeleted || !isSoundKept(message)) return c.notFound();
    const { bytes } = message.sound ?? {};
    return c.body(new Uint8Array(bytes ?? SILENCE), 200, { 'Content-Type': bytes ? 'audio/mp4' : 'audio/wav' });
  },
};

/** A second of silence: the head of a WAV file (8 kHz, 8 bit), and its samples. */
const SILENCE = Buffer.concat([
  Buffer.from('UklGRmQfAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YUAfAAA=', 'base64'),
  Buffer.alloc(8000, 128),
]);

export const pages: Pages = {
  '/api.php': field,
  '/api/app_inbox.php': { chats },
  '/api/chat_moderation.php': moderation,
};
