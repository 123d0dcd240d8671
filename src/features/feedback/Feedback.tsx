import { useEffect } from 'react';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { setInbox } from '@/shell/nav/inbox';
import { useRoute } from '@/shell/nav/route';
import { Gate } from '@/ui/Gate';
import { Inbox } from './Inbox';
import { Message } from './Message';
import { readFeedback } from './records';

/** What users report from the foot of every page; with `open` in the address a single message. */
export default function Feedback() {
  const { open } = useRoute().params;
  const query = useData(() => api('/api/feedback.php?a=list').then(readFeedback), [], { focus: true, key: 'feedback' });
  const { data, refreshing, refresh } = query;
  const message = data?.rows.find(({ id }) => id === Number(open));

  useEffect(() => {
    if (data) setInbox({ fbNew: toNumber(data.counts.new) });
  }, [data]);

  if (message) return <Message key={message.id} message={message} query={query} />;
  return (
    <Page feedback={false} refreshing={refreshing} onRefresh={refresh}>
      <PageHead
        crumbs={false}
        title={t('Geri bildirimler')}
        sub={t('Her sayfanın altındaki "Geri bildirim"den gelir. Yalnız "admin" kullanıcısı görür.')}
      />
      <Gate q={query}>{list => <Inbox list={list} />}</Gate>
    </Page>
  );
}
