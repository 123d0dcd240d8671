import { useEffect } from 'react';
import { lang } from '@/core/texts';
import { openReport } from '../openReport';
import { sampleReport } from '../sampleReport';

/** Opens a report, which shows on the other page. */
export default function Report() {
  useEffect(() => {
    openReport(sampleReport({ lang: lang(), parts: 12, photos: 3 }), { edit: { onPress: () => {} } });
  }, []);
  return null;
}
