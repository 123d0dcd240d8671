import { useEffect, useMemo } from 'react';
import { stamp } from '@/core/dates';
import { useLive } from '@/core/liveStore';
import { offline, onSent } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { dotted, t } from '@/core/texts';
import type { ShownMessage } from './records';

/** The user's messages that are still on the phone: whoever doesn't see them writes them again. */
export function useUnsent(pid: number, me: number, onArrived: () => unknown): ShownMessage[] {
  const { pending, failed } = useLive(offline);
  const isHere = (item: OfflineItem) => item.kind === 'chat' && item.pid === pid;

  useEffect(() => onSent(item => void (isHere(item) && onArrived())), [pid]);

  return useMemo(
    () =>
      [...pending, ...failed]
        .filter(isHere)
        .sort((a, b) => a.at.localeCompare(b.at))
        .map(item => ({
          id: item.id,
          user_id: me,
          user_name: '',
          created_at: stamp('', new Date(item.at)),
          body: textOf(item),
          unsent: item.state === 'failed' ? t('Gönderilemedi') : t('bekliyor'),
        })),
    [pending, failed, pid, me],
  );
}

function textOf({ ops }: OfflineItem): string {
  const { body = '', audio_sec: s } = ops.at(-1)?.body ?? {};
  if (s) return t('Sesli mesaj · {s} sn', { s: Number(s) });
  return dotted(ops.length > 1 && t('Fotoğraf'), String(body));
}
