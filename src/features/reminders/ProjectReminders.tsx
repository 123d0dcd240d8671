import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { PressRow } from '@/kit/PressRow';
import { ProgBar } from '@/kit/ProgBar';
import { Row } from '@/kit/Row';
import { Tabs } from '@/kit/Tabs';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TrText } from '@/ui/TrText';
import { DetailSheet } from './DetailSheet';
import { type Editing, EditSheet } from './EditSheet';
import { type Reminder, type ReminderList, readList } from './records';
import { roleNames, when } from './words';

/** `first` is the one that a link names. */
export function ProjectReminders({ pid, first }: { pid: number; first: string }) {
  const dict = useWebDict('rem.', 'role.', 'common.');
  const query = useData(() => api(`/api/reminders.php?a=list&pid=${pid}`).then(readList), [pid], {
    focus: true,
    offline: `reminders|${pid}`,
  });
  const [editing, edit, closeEditor] = usePageSheet<Editing>(`reminders ${pid}`);
  const linked = useLinkRef(first);
  const [openId, setOpenId] = useState(linked.current);
  useEffect(() => {
    linked.current = '';
  }, []);
  const list = dict.ready ? query.data : null;
  const opened = list?.items.find(({ id }) => id === openId);

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            pid={pid}
            title={wt('rem.title') || ' '}
            sub={wt('rem.lead')}
            right={
              list?.can_create && (
                <Button kind="pri" icon="plus" title={wt('rem.new')} onPress={() => edit({ scope: 'project' })} />
              )
            }
          />
        }
      >
        {data => (
          <>
            <Tabs
              value="project"
              options={[
                ['project', wt('rem.tab_project')],
                ['mine', wt('rem.mine')],
              ]}
              onChange={tab => tab === 'mine' && openHref('/reminders.php')}
            />
            <Panel flush>
              {!data.items.length && <EmptyList none={wt('rem.empty_project')} noMatch={null} done={null} />}
              {data.items.map((item, i) => (
                <ReminderRow key={item.id} item={item} list={data} isFirst={!i} onPress={() => setOpenId(item.id)} />
              ))}
            </Panel>
            <LastDeliveries list={data} onPress={setOpenId} />
          </>
        )}
      </DataPage>
      {opened && list && (
        <DetailSheet
          key={openId}
          item={opened}
          list={list}
          query={query}
          onEdit={() => edit({ scope: opened.scope, item: opened })}
          onClose={() => setOpenId('')}
        />
      )}
      {editing && list && (
        <EditSheet
          {...editing}
          pid={pid}
          today={list.today}
          tz={list.tz}
          look={async () => (await query.look()).items}
          known={list.items}
          onSaved={id => {
            if (id) setOpenId(id);
            query.refresh();
          }}
          onClose={closeEditor}
        />
      )}
    </>
  );
}

type RowProps = { item: Reminder; list: ReminderList; isFirst: boolean; onPress: () => void };

function ReminderRow({ item, list, isFirst, onPress }: RowProps) {
  const { title, note, sched, active, next, scope, rcp, rcp_names, last } = item;
  const state = active && (next ? wt('rem.next', { w: when(next, list.today) }) : wt('rem.no_next'));
  const people = rcp_names.length > 0 && wt('rem.n_people', { n: rcp.length });
  const to = scope === 'personal' ? wt('rem.only_me') : dotted(...roleNames(item, list), people) || wt('rem.no_rcp');
  return (
    <PressRow isFirst={isFirst} onPress={onPress}>
      <TrText style={WT.bodyB}>{title}</TrText>
      {!!note && <TrText style={WT.note}>{shortened(note, 110)}</TrText>}
      <TrText style={WT.note}>{dotted(sched, state)}</TrText>
      <TrText style={WT.cap}>{to}</TrText>
      {rcp_names.length > 0 && <TrText style={WT.cap}>{shortened(rcp_names.join(', '), 90)}</TrText>}
      <Row>
        {!active && <Tag tone="mut" text={wt('rem.paused')} />}
        {last ? (
          <Tag tone={toneOf(last)} text={wt('rem.done_of', { d: last.done, n: last.n })} />
        ) : (
          <Tag tone="mut" text={wt('rem.never')} />
        )}
      </Row>
    </PressRow>
  );
}

const toneOf = ({ done, n }: NonNullable<Reminder['last']>) =>
  n > 0 && done === n ? 'done' : done > 0 ? 'prog' : undefined;

/** How far the people have come with what they were last reminded of. */
function LastDeliveries({ list, onPress }: { list: ReminderList; onPress: (id: string) => void }) {
  const items = list.items.flatMap(({ id, title, active, last }) => (active && last ? [{ id, title, ...last }] : []));
  return (
    <Panel title={wt('rem.ov_title')} lead={wt('rem.ov_sub')}>
      {!items.length && <TrText style={WT.note}>{wt('rem.ov_empty')}</TrText>}
      {items.map(({ id, title, at, done, n }) => (
        <Pressable key={id} role="button" onPress={() => onPress(id)} style={styles.delivery}>
          <TrText style={WT.bodyB}>{title}</TrText>
          <TrText style={WT.cap}>{dotted(when(at, list.today), wt('rem.done_of', { d: done, n }))}</TrText>
          <ProgBar pct={n ? Math.round((100 * done) / n) : 0} />
        </Pressable>
      ))}
    </Panel>
  );
}

const styles = StyleSheet.create({
  delivery: { gap: 4, paddingVertical: 8 },
});
