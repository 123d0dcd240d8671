import type { BlockList, ChatReport, ReportPage, ReportState } from '@/features/chat/moderation/records';
import { stamp, today, workday } from '../days';
import { notify, takeBack } from '../notifications/notifications';
import { type Actions, refuse } from '../protocol';
import type { Account, State } from '../state';
import { store } from '../store';
import { roleOf } from '../users/roles';
import { blockedBy, blocks, messages } from './messages';
import type { Message } from './records';

/** Of a message: what it was when it was reported stays with it. */
type Report = Pick<ChatReport, 'id' | 'reason' | 'status' | 'created_at' | 'admin_note'> & {
  message: Message;
  by: number;
};

const HALL = 7;

const noticeOf = (report: number) => `chat report ${report}`;

/** The oldest first. */
export const reports = store((state): Report[] => {
  const message = messages(state, HALL).find(({ id }) => id === 110);
  const at = `${workday(today(), -5)} 09:12`;
  return message
    ? [
        {
          id: 1,
          message,
          by: 3,
          status: 'new',
          created_at: at,
          admin_note: '',
          reason: 'Bauherrentermine gehören nicht in diesen Chat.',
        },
      ]
    : [];
});

const PAGE = 20;

const nameOf = ({ users }: State, id: number) => users.find(user => user.id === id)?.name ?? '';

function needAdmin(user: Account) {
  if (roleOf(user) !== 'admin') refuse('Bu işlem için yetkiniz yok.', 403);
}

/** A message of a project that the user may see. */
function messageIn(state: State, user: Account, pid: number, id: number) {
  const message = user.projects.includes(pid) && messages(state, pid).find(each => each.id === id);
  return message && !message.isDeleted ? message : refuse('Bulunamadı.', 404);
}

type OfMessage = { pid: number; message_id: number };

export const moderation: Actions = {
  media({ req, var: { state, user } }) {
    const { user: by } = messageIn(state, user, Number(req.query('pid')), Number(req.query('message_id')));
    if (blockedBy(state, user).has(by)) refuse('Bu işlem için yetkiniz yok.', 403);
    return { ok: true };
  },
  get: ({ var: { state, user } }): BlockList => ({
    blocked: [...blockedBy(state, user)].map(id => ({ id, name: nameOf(state, id) })),
  }),
  async block({ req, var: { state, user } }) {
    const { pid, message_id } = await req.json<OfMessage>();
    const { user: by } = messageIn(state, user, pid, message_id);
    blocks(state).set(user.id, new Set([...blockedBy(state, user), by]));
    return { ok: true };
  },
  async unblock({ req, var: { state, user } }) {
    const { user_id } = await req.json<{ user_id: number }>();
    blocks(state).get(user.id)?.delete(user_id);
    return { ok: true };
  },
  async report({ req, var: { state, user } }) {
    const { pid, message_id, reason } = await req.json<OfMessage & { reason: string }>();
    const message = { ...messageIn(state, user, pid, message_id) };
    const all = reports(state);
    const id = (all.at(-1)?.id ?? 0) + 1;
    all.push({ id, message, by: user.id, reason, status: 'new', created_at: stamp(), admin_note: '' });
    const admins = state.users.filter(each => roleOf(each) === 'admin' && each !== user);
    const title = ['Bir mesaj bildirildi', 'Eine Nachricht wurde gemeldet', 'A message was reported'] as const;
    notify(state, admins, { type: 'other', title, body: reason, pid, route: `/chat.php?pid=${pid}`, of: noticeOf(id) });
    return { ok: true };
  },
  list({ req, var: { state, user } }): ReportPage {
    needAdmin(user);
    const before = Number(req.query('before') ?? Number.POSITIVE_INFINITY);
    const found = reports(state)
      .filter(({ id }) => id < before)
      .reverse();
    const rows = found.slice(0, PAGE).map(({ message, by, ...report }) => ({
      ...report,
      user_name: nameOf(state, message.user),
      reporter_name: nameOf(state, by),
      message_body: message.body,
      photo_id: message.photo ?? '',
      has_audio: message.sound ? 1 : 0,
      file_id: message.file ?? '',
    }));
    return { rows, more: found.length > PAGE };
  },
  async review({ req, var: { state, user } }) {
    needAdmin(user);
    const { id, status, note } = await req.json<{ id: number; status: ReportState; note: string }>();
    const report = reports(state).find(each => each.id === id) ?? refuse('Bulunamadı.', 404);
    Object.assign(report, { status, admin_note: note });
    if (status === 'resolved' || status === 'dismissed') takeBack(state, noticeOf(id));
    return { ok: true };
  },
};
