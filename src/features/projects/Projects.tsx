import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { refresh as refreshSession } from '@/core/session/session';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { AlertBox, NoteBox } from '@/kit/notices';
import { PdfButton } from '@/kit/PdfButton';
import { Tabs } from '@/kit/Tabs';
import { usePageSheet, useSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref, openSite } from '@/shell/links/openHref';
import { loadSide } from '@/shell/nav/side';
import { DeleteSheet } from './DeleteSheet';
import { EditSheet } from './EditSheet';
import { HeldSheet } from './HeldSheet';
import { type Deletion, type ListTab, type Notice, nextOf, PROJECTS, type ProjectsHost, post } from './host';
import { NewSheet } from './NewSheet';
import {
  type HeldClosing,
  type ProjectActionReply,
  type ProjectEdit,
  type ProjectListData,
  readProjectList,
} from './records';
import { TabList } from './TabList';

/** All projects of the user: the running ones, the completed ones, and those put away. */
export default function Projects() {
  const [tab, setTab] = useState<ListTab>('active');
  const [notice, setNotice] = useState<Notice | null>(null);
  const [tur, setTur] = useState('');
  const [isAdding, openNew, closeNew] = usePageSheet('new project');
  const [edited, openEditor, closeEdited] = usePageSheet<ProjectEdit>('project');
  const [deletion, askDeletion, closeDeletion] = useSheet<Deletion>();
  const [held, setHeld, closeHeld] = usePageSheet<HeldClosing>('held project');
  const dict = useWebDict('pf.', 'pl.');
  const query = useData(() => api(PROJECTS).then(readProjectList), [], { focus: true, key: 'projects' });

  const page = usePageHost(query, {
    post: (action, fields) =>
      post({ action, ...fields }).catch(error => {
        if (mayBeDone(error)) query.reload();
        throw error;
      }),
    // `after` knows whether there is anything new to load.
    take: list => list,
  });

  function after(reply: ProjectActionReply) {
    const next = nextOf(reply);
    if ('held' in next) return setHeld(next.held);
    query.reload();
    // The menus know the projects by these.
    refreshSession().catch(() => {});
    loadSide(0);
    if ('open' in next) return openHref(next.open);
    setTab(next.tab);
    setNotice(next.notice);
  }

  /** The server may have kept what else was changed with the phase. */
  function dropHeld() {
    closeHeld();
    query.reload();
  }

  function choose(next: ListTab) {
    setTab(next);
    setNotice(null);
  }

  const title = t('Projeler');
  const buttons = ({ pdf, can_manage }: ProjectListData) => (
    <View style={styles.buttons}>
      {tab === 'active' && pdf && <PdfButton onPress={() => openSite('/projects.php')} />}
      {can_manage && <Button kind="pri" icon="plus" title={t('Yeni proje')} onPress={() => openNew({})} />}
    </View>
  );
  return (
    <DataPage
      q={query}
      dict={dict}
      head={<PageHead title={title} right={dict.ready && query.data && buttons(query.data)} />}
    >
      {list => {
        if (!page) return null;
        const host: ProjectsHost = { ...page, openEditor, askDeletion, after };
        const current = list.active.find(({ id }) => id === edited?.id)?.edit ?? edited;
        return (
          <>
            {notice && (
              <View aria-live="polite">
                {notice.kind === 'alert' ? <AlertBox>{notice.text}</AlertBox> : <NoteBox>{notice.text}</NoteBox>}
              </View>
            )}
            <Tabs label={title} options={tabsOf(list, tab)} value={tab} onChange={choose} />
            <TabList key={tab} tab={tab} tur={tur} onTur={setTur} host={host} />
            {isAdding && <NewSheet onClose={closeNew} host={host} />}
            {current && <EditSheet project={current} onClose={closeEdited} host={host} />}
            {deletion && <DeleteSheet deletion={deletion} onClose={closeDeletion} host={host} />}
            {held && <HeldSheet held={held} onClose={dropHeld} host={host} />}
          </>
        );
      }}
    </DataPage>
  );
}

function tabsOf({ active, done, archive, serial, trash }: ProjectListData, current: ListTab) {
  const tab = (key: ListTab, label: string, rows: unknown[]) => [key, `${label} (${rows.length})`] as const;
  return [
    tab('active', t('Aktif'), active),
    tab('done', t('Tamamlanan'), done),
    tab('archive', t('Arşiv'), archive),
    ...(serial ? [tab('serial', serial.L.tab, serial.rows)] : []),
    ...(trash.length || current === 'trash' ? [tab('trash', t('Çöp kutusu'), trash)] : []),
  ];
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
