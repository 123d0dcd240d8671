import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { foldTr } from '@/core/order';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { SearchBox } from '@/kit/TextField';
import { DataPage } from '@/shell/frame/DataPage';
import { InboxTabs } from '@/shell/frame/InboxTabs';
import { PageHead } from '@/shell/frame/PageHead';
import { setInbox } from '@/shell/nav/inbox';
import { ChatRow } from './ChatRow';
import { type ChatList, readChats } from './records';

/** More chats than that can be searched. */
const MANY = 6;

async function loadChats(): Promise<ChatList> {
  const list = readChats(await api('/api/app_inbox.php?a=chats'));
  setInbox({ chats: list.total });
  return list;
}

/** The chats of all projects. */
export default function Chats() {
  const query = useData(loadChats, [], { key: 'inbox|chats', focus: true });
  const head = (
    <View style={styles.head}>
      <PageHead crumbs={false} title={t('Sohbetler')} />
      <InboxTabs value="chats" />
    </View>
  );
  return (
    <DataPage q={query} head={head}>
      {({ chats }) => <ChatRows chats={chats} />}
    </DataPage>
  );
}

function ChatRows({ chats }: Pick<ChatList, 'chats'>) {
  const [search, setSearch] = useState('');
  const wanted = foldTr(search.trim());
  const found = chats.filter(({ number, name }) => foldTr(`${number ?? ''} ${name}`).includes(wanted));
  return (
    <>
      {chats.length > MANY && <SearchBox placeholder={t('Proje ara')} value={search} onChangeText={setSearch} />}
      <Panel flush>
        {!found.length && (
          <EmptyList
            none={t('Sohbetine erişebildiğiniz proje yok.')}
            noMatch={t('Aramaya uyan proje yok.')}
            done={null}
            hasAny={chats.length > 0}
          />
        )}
        {found.map((entry, i) => (
          <ChatRow key={entry.pid} entry={entry} isFirst={!i} />
        ))}
      </Panel>
    </>
  );
}

const styles = StyleSheet.create({ head: { marginBottom: 12 } });
