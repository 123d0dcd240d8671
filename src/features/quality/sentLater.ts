import { say } from '@/core/dialogs';
import { setNoticeReader } from '@/core/offline/notices';
import { onSent } from '@/core/offline/queue';
import { otherPlace } from './field/audit/auditForm';
import { readInspectionUpload } from './records';

// Photos that waited for a connection arrive when nobody looks at their inspection any more.

setNoticeReader('/api/inspections.php?a=upload', reply => {
  const { warning } = readInspectionUpload(reply);
  return warning ? [warning] : [];
});

onSent((sent, replies) => {
  const place = sent.kind === 'audit' && otherPlace(sent, replies);
  if (place) say(sent.label, place);
});
