import { clientKey } from '@/core/clientKey';
import { today } from '@/core/dates';
import { say } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { useLive } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { QUEUED_MSG, write } from '@/core/offline/queue';
import type { OfflineOp } from '@/core/offline/records';
import { mayBeDone } from '@/core/offline/rules';
import { useTries } from '@/core/offline/useTries';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { dotted, shortened, t } from '@/core/texts';
import { saveJpeg } from '@/platform/images';
import type { ChosenFile } from '@/platform/pickFiles';
import { postFiles } from '@/shared/forms/postFiles';
import type { PickedPhoto } from '@/ui/photos';
import { type ChatDraft, isOwn, NOTHING, unsentOf } from './rules';
import type { Messages } from './useMessages';

export type Voice = { uri: string; seconds: number };

/** A document, with the server's id once it has gone up, and what its message said if nobody knows whether that is there. */
type Paper = ChosenFile & { id?: number | string; unheard?: ChatDraft };

type Body = Record<string, unknown>;

/** What goes with the next message: photos, or one document, or what was said. */
type Enclosed = {
  photos: PickedPhoto[];
  paper?: Paper;
  voice?: Voice;
  /** Which of them the queue has on the phone, while nobody knows yet whether it has arrived. */
  queued?: PickedPhoto | Voice;
  /** It is on its way, also when the user has left the chat and come back. */
  isBusy?: boolean;
};

// What the queue has outlives the app there: kept here too, it would be sent twice.
const drafts = ownWork(NOTHING, 'chat', ({ queued = {}, ...draft }) => unsentOf(draft, queued));
const NO_FILES: Enclosed = { photos: [] };
const enclosures = ownWork(NO_FILES, 'chat files', ({ queued, paper, ...all }) => {
  const photos = all.photos.filter(each => each !== queued);
  const voice = all.voice === queued ? undefined : all.voice;
  return photos.length || paper || voice ? { photos, paper, voice } : NO_FILES;
});

const isBegun = ({ body }: ChatDraft, { photos, paper, voice }: Enclosed) =>
  !!(body.trim() || photos.length || paper || voice);

/** The chat was opened to ask the project manager something. */
export const askManager = (pid: number) => drafts(pid).write({ ...drafts(pid).read(), askPm: true });

/** Whoever leaves the chat without a word has no question: his next message is none. */
export function leaveUnasked(pid: number) {
  const text = drafts(pid);
  if (!isBegun(text.read(), enclosures(pid).read())) text.write(unsentOf(text.read(), { askPm: true }));
}

const JPEG = 'data:image/jpeg;base64,';

async function photoFile({ uri }: PickedPhoto, field: string, width: number, compress: number) {
  const { uri: shrunk } = await saveJpeg(uri, { compress, size: { width } });
  return { uri: shrunk, field, head: JPEG };
}

/** What the user is writing in the chat of a project, and how it goes out. It is still there when he comes back. */
export function useComposer(pid: number, { chat, look, poll }: Messages) {
  const [text, media] = [drafts(pid), enclosures(pid)];
  const draft = useLive(text);
  const enclosed = useLive(media);
  const tries = useTries<{ message: unknown; key: string }>(`chat ${pid}`, isBegun(draft, enclosed));
  const path = (action: string) => `/api.php?action=${action}&pid=${pid}`;

  const enclose = (change: Partial<Enclosed>) => media.write({ ...media.read(), ...change });
  const forget = (sent: Partial<ChatDraft>) => text.write(unsentOf(text.read(), sent));

  const extra = ({ day, askPm }: ChatDraft) => ({
    // It may go out tomorrow.
    event_date: day || today(),
    ...(askPm && chat.pm && { ask_pm: 1 }),
  });

  const edit = (change: Partial<ChatDraft>) => text.write({ ...text.read(), ...change });

  /** Sent again after an answer that said nothing, a message has the key of its first try: it may be there already. */
  function sendOnce<Reply>(body: Body, send: (body: Body) => Promise<Reply>, file?: PickedPhoto | Voice) {
    const message = [{ ...body, event_date: draft.day }, file];
    const key = tries.unheard().find(tried => isSame(tried.message, message))?.key ?? clientKey();
    return tries.send({ message, key }, () => send({ ...body, client_key: key }));
  }

  /** `sent` is what of the draft it holds, `before` what goes up first. */
  function post(
    label: string,
    body: Body,
    sent: Partial<ChatDraft>,
    file?: PickedPhoto | Voice,
    { before = [], ...more }: Partial<OfflineOp> & { before?: OfflineOp[] } = {},
  ) {
    const onKept = () => {
      edit({ queued: sent });
      enclose({ queued: file });
    };
    const send = (body: Body) =>
      write({ kind: 'chat', label, pid, ops: [...before, { ...more, path: path('field_chat_send'), body }], onKept });
    return sendOnce(body, send, file);
  }

  async function sendText() {
    const body = draft.body.trim();
    const { queued } = await post(dotted(t('Sohbet'), shortened(body, 60)), { body, ...extra(draft) }, draft);
    forget(draft);
    return queued ? t('Mesaj sıraya alındı') : '';
  }

  async function sendVoice(voice: Voice) {
    const { uri, seconds } = voice;
    const message = { audio_mime: 'audio/mp4', audio_sec: seconds, ...extra(draft) };
    const files = [{ uri, fileName: 'voice.m4a', field: 'audio' }];
    const sent = { ...draft, body: '' };
    const { queued } = await post(t('Sohbet · sesli mesaj'), message, sent, voice, { files });
    enclose({ voice: undefined });
    forget(sent);
    return queued ? t('Mesaj sıraya alındı') : '';
  }

  /** Each is a message of its own. The text goes with the first one, and so does the question. */
  async function sendPhotos(photos: PickedPhoto[]) {
    const first = { body: draft.body, askPm: draft.askPm };
    let waiting = 0;
    for (const [i, photo] of photos.entries()) {
      const body = i ? '' : draft.body.trim();
      const files = [
        await photoFile(photo, 'full', Math.min(1600, photo.width || 1600), 0.72),
        await photoFile(photo, 'thumb', 320, 0.6),
      ];
      const { queued } = await post(
        dotted(t('Sohbet · fotoğraf'), shortened(body, 50)),
        { body, ...extra(i ? { ...draft, askPm: false } : draft) },
        i ? {} : first,
        photo,
        { before: [{ path: path('field_photo_upload'), files }], use: [['photo_id', 0, 'id']] },
      );
      if (queued) waiting++;
      enclose({ photos: media.read().photos.filter(each => each !== photo) });
      if (!i) forget(first);
    }
    forget({ day: draft.day });
    return waiting ? t('{n} fotoğraf sıraya alındı', { n: waiting }) : '';
  }

  async function sendPaper(paper: Paper) {
    const upload = () =>
      postFiles<{ id: number }>(path('field_file_upload'), {}, [paper], {
        part: 'file',
        type: 'application/octet-stream',
      });
    const id = paper.id ?? (await upload()).id;
    const isThere = async () =>
      (await look()).some(message => isOwn(chat, message) && String(message.file_id) === String(id));
    let { unheard } = paper;
    try {
      if (unheard && !(await isThere())) unheard = undefined;
      if (!unheard) {
        const message = { body: draft.body.trim(), file_id: id, ...extra(draft) };
        await sendOnce(message, body => api(path('field_chat_send'), body)).catch(error => {
          if (mayBeDone(error)) unheard = draft;
          throw error;
        });
      }
    } catch (error) {
      // The server no longer has what has gone up.
      const isGone = failureOf(error).status === 400;
      enclose({ paper: { ...paper, id: isGone ? undefined : id, unheard } });
      throw error;
    }
    enclose({ paper: undefined });
    forget(unheard ?? draft);
    return '';
  }

  /** Sends what is there; a failure keeps it, and is told. */
  async function send() {
    const { photos, paper, voice } = media.read();
    const [deed, failure] = paper
      ? [() => sendPaper(paper), wt('chat.f_err')]
      : photos.length
        ? [() => sendPhotos(photos), t('Fotoğraf gönderilemedi')]
        : voice
          ? [() => sendVoice(voice), t('Ses gönderilemedi')]
          : [sendText, t('Gönderilemedi')];
    enclose({ isBusy: true });
    try {
      const queued = await deed();
      if (queued) say(queued, QUEUED_MSG);
      else poll();
    } catch (error) {
      say(failure, messageOf(error));
    } finally {
      enclose({ isBusy: false, queued: undefined });
      if (text.read().queued) edit({ queued: undefined });
    }
  }

  return { draft, enclosed, isBusy: !!enclosed.isBusy, edit, enclose, held: media.read, send };
}

export type Composer = ReturnType<typeof useComposer>;
