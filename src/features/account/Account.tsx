import { useData } from '@/core/data/useData';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { useNews } from '@/kit/useNews';
import { AccountLinks } from '@/shell/frame/AccountLinks';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { FootBar } from '@/ui/places';
import { AwayPanel, useAway } from './AwayPanel';
import { NoticePanel, useNotices } from './NoticePanel';
import { ProfilePanel, useProfile } from './ProfilePanel';
import { RightsPanel } from './RightsPanel';
import { readAccount } from './records';
import { askAccount, type OwnAccount } from './requests';
import { SessionsPanel } from './SessionsPanel';
import { ThemePanel } from './ThemePanel';

/** A user's own account. */
export default function Account() {
  const dict = useWebDict('acc.', 'settings.', 'deputy.', 'perm.', 'th.', 'sh.', 'common.');
  const query = useData(() => askAccount('get').then(readAccount), [], { focus: true, offline: 'account' });
  const [news, tell] = useNews();
  const { look, change } = query;
  const head = <PageHead crumbs={false} title={wt('acc.title') || ' '} sub={wt('acc.lead')} />;
  return (
    <>
      <DataPage q={query} dict={dict} head={head}>
        {data => <Panels account={{ data, look, change, tell }} />}
      </DataPage>
      {news}
    </>
  );
}

function Panels({ account }: { account: OwnAccount }) {
  const away = useAway(account);
  const notices = useNotices(account);
  const profile = useProfile(account);
  // Another language draws all of them anew: last.
  const changed = [away, notices, profile].filter(({ draft }) => draft.isDirty);

  async function save() {
    for (const form of changed) await form.save();
  }

  return (
    <>
      <ProfilePanel account={account} form={profile} />
      <AwayPanel account={account} form={away} />
      <ThemePanel />
      <NoticePanel account={account} form={notices} />
      <SessionsPanel account={account} />
      <RightsPanel data={account.data} />
      <Panel title={dotted(t('Gizlilik'), t('Destek'))} bodyStyle={{ paddingVertical: 0 }}>
        <AccountLinks noLang />
      </Panel>
      {changed.length > 0 && (
        <FootBar>
          <Button kind="pri" icon="check" title={wt('common.save')} onPress={save} style={{ flexGrow: 1 }} />
        </FootBar>
      )}
    </>
  );
}
