import { QUEUED_MSG } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { t } from '@/core/texts';
import { Err } from '@/ui/Err';
import { Note } from '@/ui/Note';

/** Tells of a result that is still on the phone: it waits, or was refused. */
export function WaitingNote({ result }: { result?: OfflineItem }) {
  if (!result) return null;
  if (result.state === 'failed') return <Err text={result.error} />;
  return (
    <Note icon="clock">
      {t('Sonuç sıraya alındı')}. {String(QUEUED_MSG)}
    </Note>
  );
}
