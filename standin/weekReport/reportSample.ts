import type { ProgressReportData } from '@/features/weekReport/records';

/** What is written for the current week: the Turkish summary is from Monday, before most of the work was done. */
export const THIS_WEEK: ProgressReportData['texts'] = {
  sum: {
    tr: 'Aks 9–12 arasında kirişlerin montajına başlandı. Merdivenlerin ilk bölümü şantiyeye geldi.',
  },
  next: {
    de: 'Riegel Achse 9–12 fertig montieren, Treppenturm Nord ausrichten und vergießen.',
    tr: 'Aks 9–12 kirişlerinin montajı tamamlanacak, kuzey merdiven kulesi teraziye alınıp harçlanacak.',
  },
  phx: [],
  stale: { tr: true },
};
