import { setNoticeReader } from '@/core/offline/notices';
import { readInspectionUpload } from './records';

// Photos that waited for a connection arrive when nobody looks at their inspection any more.

setNoticeReader('/api/inspections.php?a=upload', reply => {
  const { warning } = readInspectionUpload(reply);
  return warning ? [warning] : [];
});
