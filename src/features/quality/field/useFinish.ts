import { router, useNavigation } from 'expo-router';
import { say } from '@/core/dialogs';
import { QUEUED_MSG } from '@/core/offline/queue';
import type { Written } from '@/core/offline/records';
import { refresh } from '@/core/session/session';
import { t } from '@/core/texts';
import type { InspectionResultReply } from '../records';

/** Says what has become of a saved inspection and closes its screen, unless the user has left that by then. */
export function useFinish(home: '/' | '/inspections') {
  const navigation = useNavigation();
  return async (
    written: Written<InspectionResultReply>,
    queuedTitle: string,
    textOf: (reply: InspectionResultReply) => string,
  ) => {
    // The number of open inspections has changed.
    if (!written.queued) refresh().catch(() => {});
    await (written.queued ? say(queuedTitle, QUEUED_MSG) : say(t('Kaydedildi'), textOf(written.data)));
    if (!navigation.isFocused()) return;
    if (router.canGoBack()) router.back();
    else router.replace(home);
  };
}

/** What came of an audit with `nok` findings. */
export function auditText({ status, ncr, hse_incident_id }: InspectionResultReply, nok: number): string {
  if (status === 'passed') return t('Denetim uygun — eksik yok.');
  const lines = [
    nok > 0 && t('{n} madde uygun değil.', { n: nok }),
    !!ncr && t('{n} NCR açıldı.', { n: ncr }),
    !!hse_incident_id && t('İSG kaydı açıldı, sorumlulara düştü.'),
  ];
  return lines.filter(Boolean).join(' ');
}
