import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { fmtDT } from '@/core/dates';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { PressRow } from '@/kit/PressRow';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { useBackKey } from '@/shell/nav/useBackKey';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TrText } from '@/ui/TrText';
import { newsAudienceLabel } from './audience';
import { NewsDetail } from './NewsDetail';
import { type NewsItem, type NewsList, readNews } from './records';
import { WriteSheet } from './WriteSheet';

/** What the company tells everybody, or some. */
export default function News() {
  const id = Number(useRoute().params.id) || 0;
  const dict = useWebDict('news.', 'common.');
  const query = useData(() => api('/api/news.php?a=list').then(readNews), [], { focus: true, offline: 'news' });
  const [writing, write, closeSheet] = usePageSheet('news');
  const { data } = query;
  /** A link led straight to a piece of news: the way back is where the link stands. */
  const isLinked = useLinkRef(!!id);

  function show(next?: number) {
    isLinked.current = false;
    router.setParams({ id: next ? String(next) : undefined });
  }
  const close = () => show();
  useBackKey(id && !isLinked.current ? close : undefined);

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            crumbs={false}
            title={wt('news.title') || ' '}
            sub={wt('news.lead')}
            right={
              dict.ready &&
              data?.can && <Button kind="pri" icon="edit" title={wt('news.write')} onPress={() => write({})} />
            }
          />
        }
      >
        {list => {
          const item = list.rows.find(row => row.id === id);
          if (item) return <NewsDetail key={id} item={item} list={list} query={query} onBack={close} />;
          return id ? <NotThere onRetry={query.reload} onBack={close} /> : <NewsRows list={list} onOpen={show} />;
        }}
      </DataPage>
      {writing && data && (
        <WriteSheet
          list={data}
          query={query}
          onPublished={published => published && show(published)}
          onClose={closeSheet}
        />
      )}
    </>
  );
}

const NotThere = ({ onRetry, onBack }: { onRetry: () => Promise<void>; onBack: () => void }) => (
  <Panel>
    <View style={styles.lost}>
      <TrText style={WT.body}>{wt('news.e_none')}</TrText>
      <Button title={t('Tekrar dene')} onPress={onRetry} />
      <Button kind="ghost" icon="back" title={wt('news.title')} onPress={onBack} />
    </View>
  </Panel>
);

type RowsProps = { list: NewsList; onOpen: (id: number) => void };

const NewsRows = ({ list, onOpen }: RowsProps) => (
  <Panel flush>
    {!list.rows.length && <EmptyList none={wt('news.none')} noMatch={null} done={null} />}
    <FirstRows
      rows={list.rows}
      first={30}
      draw={(item, i) => <NewsRow key={item.id} item={item} list={list} isFirst={!i} onOpen={onOpen} />}
    />
  </Panel>
);

function NewsRow({ item, list, isFirst, onOpen }: RowsProps & { item: NewsItem; isFirst: boolean }) {
  const { id, title, important, at, by, expired, unread, read_n, of } = item;
  const isCounted = list.can && of !== null && of !== undefined;
  return (
    <PressRow role="link" isFirst={isFirst} onPress={() => onOpen(id)} style={styles.row}>
      <View style={[styles.dot, important && styles.important]} />
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{title}</TrText>
        <TrText style={WT.note}>
          {dotted(fmtDT(at), by, newsAudienceLabel(item, list), expired && wt('news.expired'))}
        </TrText>
        {isCounted ? (
          <TrText style={WT.cap}>{wt('news.read_of', { r: read_n ?? 0, n: of })}</TrText>
        ) : (
          unread && <TrText style={[WT.cap, styles.new]}>{wt('news.new')}</TrText>
        )}
      </View>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  lost: { gap: 10 },
  row: { flexDirection: 'row', gap: 10 },
  dot: { width: 8, height: 8, marginTop: 7, borderRadius: 4, backgroundColor: W.ln },
  important: { backgroundColor: W.red },
  texts: { flex: 1, gap: 2 },
  new: { color: W.red },
});
