import type { FeedbackList } from '@/features/feedback/records';
import { stamp } from '../days';
import { notify } from '../notifications/notifications';
import { sendPhoto } from '../photoBrowser/uploads';
import { type Actions, type Pages, refuse } from '../protocol';
import type { Account, State } from '../state';
import { keepUpload } from '../uploads';
import { roleName, roleOf } from '../users/roles';
import { say, type Words } from '../words';
import { feedback, report, STATUSES } from './messages';

const MAX_BYTES = 8 * 1024 * 1024;

const ANSWERED: Words = ['Geri bildiriminize yanıt', 'Antwort auf Ihr Feedback', 'Reply to your feedback'];

/** All messages, for the administrator alone. */
function inbox({ state, user }: { state: State; user: Account }) {
  if (roleOf(user) !== 'admin') refuse('Geri bildirim listesini yalnız admin görür.', 403);
  return feedback(state);
}

const find = (all: ReturnType<typeof inbox>, id: unknown) =>
  all.find(message => message.id === Number(id)) ?? refuse('Bulunamadı.', 404);

const actions: Actions = {
  async send(c) {
    const { state, user } = c.var;
    const form = await c.req.formData();
    const shot = form.get('shot');
    if (shot instanceof File) {
      if (shot.size > MAX_BYTES) refuse("Ekran görüntüsü 8 MB'tan büyük.");
      if (!/^image\/(jpeg|png|webp)$/.test(shot.type)) refuse('Yalnız JPEG, PNG ya da WebP resim eklenir.');
    }
    const text = (field: string) => String(form.get(field) ?? '');
    report(state, user, {
      body: text('body'),
      page: text('page'),
      url: text('url'),
      pid: Number(text('pid')),
      device: text('device'),
      shot: shot instanceof File ? keepUpload(state, shot) : '',
    });
    return { ok: true };
  },
  list({ var: { state, user } }): FeedbackList {
    const all = inbox({ state, user });
    const rows = all.map(({ by, pid, shot, ...message }) => {
      const project = state.projects.find(({ id }) => id === pid);
      return {
        ...message,
        user_name: by.name,
        role_name: say(user.lang, roleName(state, by)),
        pno: project?.number ?? '',
        pname: project?.name ?? '',
        has_shot: shot !== '',
      };
    });
    const counts = STATUSES.map(key => [key, all.filter(({ status }) => status === key).length]);
    return { rows, counts: Object.fromEntries(counts) };
  },
  async update(c) {
    const { state, user } = c.var;
    const { id, status, note, reply } = await c.req.json();
    const message = find(inbox(c.var), id);
    if (!STATUSES.includes(status)) refuse('Geçersiz durum.');
    const notified = reply !== '' && reply !== message.reply && message.by !== user;
    if (notified) notify(state, [message.by], { type: 'other', title: ANSWERED, body: reply });
    Object.assign(message, { status, admin_note: note, reply, updated_at: `${stamp()}:00` });
    return { notified };
  },
  shot(c) {
    const { shot } = find(inbox(c.var), c.req.query('id'));
    return sendPhoto(c, shot, () => shot);
  },
};

export const pages: Pages = { '/api/feedback.php': actions };
