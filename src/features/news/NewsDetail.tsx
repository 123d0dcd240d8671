import { StyleSheet, View } from 'react-native';
import { type DataQuery, useData } from '@/core/data/useData';
import { fmtD, fmtDT } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm, say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { sendOnce } from '@/core/offline/sendOnce';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { newsAudienceLabel } from './audience';
import { type NewsItem, type NewsList, readReceipt } from './records';

type Props = { item: NewsItem; list: NewsList; query: DataQuery<NewsList>; onBack: () => void };

/** A piece of news. To open it is to have read it. */
export function NewsDetail({ item, list, query, onBack }: Props) {
  const { id, title, body, important, by, by_id, at, push, until } = item;
  const { me } = useSession();
  const receipt = useData(async () => {
    const reply = readReceipt(await api('/api/news.php?a=open', { id }));
    const { read_n, of } = reply;
    const counts = of === undefined ? {} : { read_n, of };
    query.setData(now => {
      const all = now ?? list;
      return { ...all, rows: all.rows.map(row => (row.id === id ? { ...row, ...counts, unread: false } : row)) };
    });
    return reply;
  }, [id]);

  async function remind() {
    const reply = await sendOnce(`news remind ${id}`, () => api<{ sent: number }>('/api/news.php?a=remind', { id }));
    if (!reply) return;
    say(wt('news.title'), wt('news.reminded', { n: reply.sent }));
  }

  async function remove() {
    if (!(await confirm(wt('news.delete_q'), '', wt('news.delete'), true))) return;
    await decide({
      shown: list,
      look: query.look,
      find: ({ rows }) => rows.find(row => row.id === id),
      wanted: null,
      // Who has opened it.
      besides: ['read_n', 'of', 'unread'],
      send: () => query.change(() => api('/api/news.php?a=delete', { id })),
    });
    onBack();
  }

  return (
    <>
      <View ref={useRevealed()} style={styles.back}>
        <Button sm kind="ghost" icon="back" title={wt('news.title')} onPress={onBack} />
      </View>
      <Panel title={title} lead={important ? wt('news.f_imp') : ''}>
        <View style={styles.item}>
          <TrText selectable style={WT.body}>
            {body}
          </TrText>
          <FactList>
            <Fact label={wt('news.by')} value={dotted(by, fmtDT(at))} />
            <Fact label={wt('news.who_sees')} value={newsAudienceLabel(item, list)} />
            <Fact label={wt('news.phone')} value={wt(push ? 'news.pushed' : 'news.not_pushed')} />
            {!!until && <Fact label={wt('news.visible')} value={wt('news.until', { d: fmtD(until) })} />}
          </FactList>
          <Gate q={receipt}>
            {({ read_n, of, left }) =>
              list.can &&
              of !== undefined &&
              of !== null && (
                <View style={styles.readers}>
                  <TrText style={WT.bodyB}>{`${read_n ?? 0} / ${of} ${wt('news.read_people')}`}</TrText>
                  {left.length > 0 && (
                    <>
                      <TrText style={WT.h3}>{wt('news.not_yet')}</TrText>
                      <TrText style={WT.note}>{left.join('\n')}</TrText>
                      <Button icon="send" title={wt('news.remind')} onPress={remind} />
                    </>
                  )}
                </View>
              )
            }
          </Gate>
          {list.can && toNumber(by_id) === me?.user.id && (
            <Button kind="ghost" icon="trash" title={wt('news.delete')} onPress={remove} />
          )}
        </View>
      </Panel>
    </>
  );
}

const styles = StyleSheet.create({
  back: { flexDirection: 'row' },
  item: { gap: 16 },
  readers: { gap: 8 },
});
