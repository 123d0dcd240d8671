import { useData } from '@/core/data/useData';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { useNews } from '@/kit/useNews';
import { AccountLinks } from '@/shell/frame/AccountLinks';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { AwayPanel } from './AwayPanel';
import { NoticePanel } from './NoticePanel';
import { ProfilePanel } from './ProfilePanel';
import { RightsPanel } from './RightsPanel';
import { readAccount } from './records';
import { askAccount } from './requests';
import { SessionsPanel } from './SessionsPanel';
import { ThemePanel } from './ThemePanel';

/** A user's own account. */
export default function Account() {
  const dict = useWebDict('acc.', 'settings.', 'deputy.', 'perm.', 'th.', 'sh.', 'common.');
  const query = useData(() => askAccount('get').then(readAccount), [], { focus: true });
  const [news, tell] = useNews();
  const { look, change } = query;
  const head = <PageHead crumbs={false} title={wt('acc.title') || ' '} sub={wt('acc.lead')} />;
  return (
    <>
      <DataPage q={query} dict={dict} head={head}>
        {data => {
          const account = { data, look, change, tell };
          return (
            <>
              <ProfilePanel account={account} />
              <AwayPanel account={account} />
              <ThemePanel />
              <NoticePanel account={account} />
              <SessionsPanel account={account} />
              <RightsPanel data={data} />
              <Panel title={dotted(t('Gizlilik'), t('Destek'))} bodyStyle={{ paddingVertical: 0 }}>
                <AccountLinks noLang />
              </Panel>
            </>
          );
        }}
      </DataPage>
      {news}
    </>
  );
}
