import { useEffect, useMemo, useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { useWebDict, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { Tabs } from '@/kit/Tabs';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TrText } from '@/ui/TrText';
import { Companies } from './Companies';
import { Counts, type Tab } from './Counts';
import { Disabled } from './Disabled';
import { type Open, OpenSheet } from './OpenSheet';
import { Roles } from './Roles';
import { askUsers, type UserAdmin } from './requests';
import { sorted } from './rules';
import { SignUps } from './SignUps';
import { UserList } from './UserList';

/** Who may sign in, and what he may do then. */
export default function Users() {
  const { person, name = '', company = '' } = useRoute().params;
  const dict = useWebDict('usr.', 'users.', 'settings.', 'deputy.', 'perm.', 'acc.', 'common.');
  const query = useData(() => askUsers('list'), [], { focus: true, offline: 'users' });
  const [sheet, open, close] = usePageSheet<Open>('users');
  const [news, tell] = useNews();
  /** The company whose people are shown. */
  const [chosen, choose] = useState('');
  // Whoever comes from the worker pool gets that person's account, or the form for one, once.
  const isNewDue = useLinkRef(Number(person) > 0);
  const page = usePageHost(query, { tell, post: askUsers, take: 'reply' });
  const admin = dict.ready ? page : null;
  const data = admin?.data;

  useEffect(() => {
    if (!data || !isNewDue.current) return;
    isNewDue.current = false;
    if (sheet) return;
    const user = data.users.find(each => Number(each.person) === Number(person));
    if (user) open({ sheet: user.status === 'pending' && data.can.root ? 'approve' : 'edit', user });
    else if (data.can.write) open({ sheet: 'new', first: { person: Number(person), name, company } });
  }, [data]);

  const first = { person: 0, name: '', company: chosen };
  const add = !!data?.can.write && (
    <Button kind="pri" icon="plus" title={wt('users.add')} onPress={() => open({ sheet: 'new', first })} />
  );
  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead title={wt('usr.title') || ' '} right={add} />}>
        {() => admin && <UserPage admin={admin} company={chosen} onCompany={choose} onOpen={open} />}
      </DataPage>
      {news}
      {admin && sheet && <OpenSheet admin={admin} open={sheet} onOpen={open} onClose={close} />}
    </>
  );
}

type PageProps = {
  admin: UserAdmin;
  company: string;
  onCompany: (code: string) => void;
  onOpen: (sheet: Open) => void;
};

function UserPage({ admin, company, onCompany, onOpen }: PageProps) {
  const { data } = admin;
  const users = useMemo(() => sorted(data), [data]);
  const [tab, setTab] = useState<Tab>('usr');
  const [isOldOnly, showOldOnly] = useState(false);
  const [search, setSearch] = useState('');

  function go(next: Tab, onlyOld = false) {
    setTab(next);
    showOldOnly(onlyOld);
  }

  const common = { admin, onOpen };
  return (
    <>
      {!data.can.write && <ReadOnlyNote />}
      <Tabs
        tight
        label={wt('usr.title')}
        options={[
          ['usr', wt('usr.t_users')],
          ['wait', wt('usr.t_wait'), users.pending.length || null, true],
          ['off', wt('usr.t_off'), users.off.length],
          ['co', wt('usr.t_co')],
          ['rol', wt('usr.t_roles')],
        ]}
        value={tab}
        onChange={next => go(next)}
      />
      {tab === 'usr' && <Counts {...{ data, users }} onGo={go} />}
      {tab === 'usr' ? (
        <UserList
          {...common}
          {...{ users, isOldOnly, company, onCompany, search }}
          onSearch={setSearch}
          onShowAll={() => showOldOnly(false)}
        />
      ) : (
        <Panel>
          {tab === 'wait' && <SignUps {...common} users={users.pending} />}
          {tab === 'off' && <Disabled admin={admin} users={users.off} />}
          {tab === 'co' && <Companies {...common} active={users.active} />}
          {tab === 'rol' && <Roles {...common} />}
        </Panel>
      )}
      <TrText style={WT.note}>{wt('usr.lead')}</TrText>
    </>
  );
}
