import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useRoute } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TrText } from '@/ui/TrText';
import { EndSheet } from './EndSheet';
import { HindranceSheet } from './HindranceSheet';
import { askInternal, type InternalObstruction } from './records';

type Open = { row?: InternalObstruction };

/** What holds up our own work, in a project or in general. */
export default function Engel() {
  const { params } = useRoute();
  const pid = Number(params.pid) || 0;
  const area = params.area === 'shop' || params.area === 'site' ? params.area : '';
  const dict = useWebDict('hi.', 'common.');
  const query = useData(() => askInternal(pid), [pid], { focus: true, offline: `hindrances|${pid}` });
  const [open, show, close] = usePageSheet<Open>(`hindrances ${pid}`);
  const [banner, tell] = useNews();
  const { me } = useSession();
  const isNewDue = useLinkRef(!!params.new);
  const list = dict.ready ? query.data : null;

  // What a link asks for opens once.
  useEffect(() => {
    if (!list || !isNewDue.current) return;
    isNewDue.current = false;
    if (list.can_write && !open) show({});
  }, [list]);

  const all = me?.projects ?? [];
  const running = all.filter(({ type, completed }) => type === 'steel' && !completed);
  const projects = all
    .filter(project => running.includes(project) || (running.length > 0 && project.id === pid))
    .map(({ id, number, name }): Option<number> => [id, dotted(number, name)]);

  function finish(text: string, savedIn = pid) {
    tell(text);
    if (savedIn !== pid) return openHref(`/engel.php${savedIn ? `?pid=${savedIn}` : ''}`);
    return query.reload();
  }

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            pid={pid}
            title={wt('hi.list') || ' '}
            sub={wt(pid ? 'hi.list_h' : 'hi.general_list')}
            right={
              <Row>
                {!!pid && !!list?.reports && (
                  <Button
                    kind="ghost"
                    title={wt('hi.all')}
                    onPress={() => openHref(`/project_reports.php?pid=${pid}#hind`)}
                  />
                )}
                {!!list?.can_write && <Button kind="pri" icon="plus" title={wt('hi.new')} onPress={() => show({})} />}
              </Row>
            }
          />
        }
      >
        {({ rows, can_write }) => (
          <Panel flush>
            {!rows.length && <EmptyList none={wt('hi.empty')} noMatch={null} done={null} />}
            <LongRows
              rows={rows}
              draw={row => (
                <HindranceRow
                  key={row.id}
                  row={row}
                  onEnd={can_write && row.can_end ? () => show({ row }) : undefined}
                />
              )}
            />
          </Panel>
        )}
      </DataPage>
      {banner}
      {list && open && !open.row && (
        <HindranceSheet
          {...{ pid, projects, area }}
          onDone={saved => finish(wt('hi.saved', { n: saved.no }), saved.pid)}
          onClose={close}
        />
      )}
      {list && open?.row && (
        <EndSheet
          pid={pid}
          hindrance={withEnd(open.row)}
          look={async () => (await query.look()).rows.map(withEnd).find(({ id }) => id === open.row?.id)}
          onDone={() => finish(wt('hi.ended_ok'))}
          onClose={close}
        />
      )}
    </>
  );
}

const withEnd = (row: InternalObstruction) => ({ ...row, end: (row.status === 'ended' && row.to) || '' });

function HindranceRow({ row, onEnd }: { row: InternalObstruction; onEnd?: () => void }) {
  const { no, status, from, to, cat, cat_other, resp, area, desc, measures } = row;
  const isOver = status === 'ended';
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Row>
          <TrText style={WT.bodyB}>{no}</TrText>
          <Tag tone={isOver ? 'done' : 'prog'} text={wt(isOver ? 'hi.st_ended' : 'hi.st_open')} />
        </Row>
        <TrText style={WT.note}>{`${fmtD(from)} – ${to ? fmtD(to) : wt('hi.ongoing')}`}</TrText>
        <TrText style={WT.text}>
          {dotted(
            (cat === 'other' && cat_other) || wt(`hi.cat.${cat}`) || cat,
            wt(`hi.resp.${resp || 'tavik'}`),
            !!area && wt(`hi.area.${area}`),
          )}
        </TrText>
        <TrText style={WT.body}>{desc}</TrText>
        {!!measures && <TrText style={WT.note}>{measures}</TrText>}
      </View>
      {onEnd && <Button sm title={wt('hi.end')} onPress={onEnd} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  texts: { flex: 1, gap: 3 },
});
