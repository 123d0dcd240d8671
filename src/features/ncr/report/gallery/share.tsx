import { useEffect, useState } from 'react';
import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { login } from '@/core/session/session';
import { Sheet } from '@/shell/kit/Sheet';
import { loadNcr } from '../../model/saveNcr';
import { type NcrListReply, type NcrRecord, readNcrList } from '../../records';
import { SharePanel } from '../SharePanel';

export default function Share() {
  const [data, setData] = useState<{ record: NcrRecord; list: NcrListReply }>();
  useEffect(() => {
    (async () => {
      await login('markus', 'stahl2030');
      await loadWebDict(['ncr.', 'in.', 'common.']);
      const list = readNcrList(await api('/api/ncr.php?a=list&pid=7'));
      const item = list.items.find(({ photos, parts_n }) => photos && parts_n) ?? list.items[0];
      setData({ list, record: await loadNcr({ pid: 7, area: '' }, item?.key ?? '') });
    })();
  }, []);
  if (!data) return null;
  return (
    <Sheet visible title="NCR-021 · HT-101" onClose={() => {}}>
      <SharePanel {...data} openLink={() => {}} onClose={() => {}} />
    </Sheet>
  );
}
