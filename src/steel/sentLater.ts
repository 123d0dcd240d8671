import { setNoticeReader } from '@/core/offline/notices';
import { onSent } from '@/core/offline/queue';
import { dropBase } from './base';
import { refusalNotes, refusedBy } from './progress';
import type { ProgressSaveReply } from './records';

// What waited for a connection is answered when the screen that wrote it is gone, or in a later run of the app.

for (const path of ['/api.php?action=steel_save_', '/api/work.php?a=units_save']) {
  setNoticeReader(path, reply => refusalNotes(refusedBy([reply as ProgressSaveReply])));
}

onSent(({ ops }) => {
  for (const { path } of ops) {
    const [, pid] = /^\/api(?:\.php\?action=steel|\/app_modules\.php\?a=(?:pack|ship))_\w+&pid=(\d+)/.exec(path) ?? [];
    if (pid) dropBase(Number(pid));
  }
});
