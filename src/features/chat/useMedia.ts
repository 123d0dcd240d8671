import { useEffect, useState } from 'react';
import { onDataCleared } from '@/core/data/cache';
import { say } from '@/core/dialogs';
import { isYes } from '@/core/figures';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { fetchToCache } from '@/core/server/download';
import { absUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { pauseSound, playSound } from '@/platform/audio';
import { openFile } from '@/shell/links/documents';
import type { ChatMessage } from './records';
import type { Messages } from './useMessages';

// What somebody said is for whoever is signed in.
onDataCleared(pauseSound);

export const chatPhotoUrl = (pid: number, { photo_id }: ChatMessage, size: 'thumb' | 'full') =>
  absUrl(`/api.php?action=field_photo_get&pid=${pid}&id=${encodeURIComponent(String(photo_id))}&size=${size}`);

/** Opens what messages bring along. The server is asked each time: it may have been reported, or its sender blocked. */
export function useMedia(pid: number, { chat, sinceNow }: Messages) {
  const [photo, setPhoto] = useState<string | null>(null);
  const { generation, me } = chat;

  useEffect(() => {
    if (!generation) return;
    setPhoto(null);
    pauseSound();
  }, [generation]);

  const check = ({ id }: ChatMessage) => api(`/api/chat_moderation.php?a=media&pid=${pid}&message_id=${id}`);

  return {
    photo,
    closePhoto: () => setPhoto(null),
    async openPhoto(message: ChatMessage) {
      const mayShow = sinceNow();
      await check(message);
      if (mayShow()) setPhoto(chatPhotoUrl(pid, message, isYes(message.has_full) ? 'full' : 'thumb'));
    },
    async play(message: ChatMessage) {
      const mayPlay = sinceNow();
      try {
        await check(message);
        const path = `/api.php?action=field_audio_get&pid=${pid}&id=${message.id}`;
        const uri = await fetchToCache(path, `chat-${me}-${pid}-${message.id}`);
        if (mayPlay()) await playSound(uri);
      } catch (error) {
        say(t('Çalınamadı'), messageOf(error));
      }
    },
    async openPaper(message: ChatMessage) {
      await check(message);
      await openFile(`/api.php?action=field_file_get&pid=${pid}&id=${encodeURIComponent(String(message.file_id))}`);
    },
  };
}
