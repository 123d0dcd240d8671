import { useEffect } from 'react';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { setInbox } from '@/shell/nav/inbox';
import { useRoute } from '@/shell/nav/route';
import { Inbox } from './Inbox';
import { Message } from './Message';
import { readFeedback } from './records';

/** What users report from the foot of every page; with `open` in the address a single message. */
export default function Feedback() {
  const { open } = useRoute().params;
  const query = useData(() => api('/api/feedback.php?a=list').then(readFeedback), [], { focus: true, key: 'feedback' });
  const { data } = query;
  const message = data?.rows.find(({ id }) => id === Number(open));

  useEffect(() => {
    if (data) setInbox({ fbNew: toNumber(data.counts.new) });
  }, [data]);

  if (message) return <Message key={message.id} message={message} query={query} />;
  return (
    <DataPage
      feedback={false}
      q={query}
      head={
        <PageHead
          crumbs={false}
          title={t('Geri bildirimler')}
          sub={t('Her sayfanın altındaki "Geri bildirim"den gelir. Yalnız "admin" kullanıcısı görür.')}
        />
      }
    >
      {list => <Inbox list={list} />}
    </DataPage>
  );
}
