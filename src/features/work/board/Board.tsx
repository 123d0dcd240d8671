import { router } from 'expo-router';
import { useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { dotted } from '@/core/texts';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { sayNoDocument } from '@/shell/links/printHtml';
import { useHere } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { BoardView } from './BoardView';
import { openAwReport } from './check/openAwReport';
import { Forms } from './Forms';
import type { BoardActions, BoardForm } from './host';
import { PartPage } from './parts/PartPage';
import { useBoard } from './useBoard';

/** Every piece on its way through the workshop: who did what on it, and what its checks found. */
export default function Board() {
  const { pid, params } = useHere();
  return <Project key={pid} pid={pid} shown={params.part ?? ''} />;
}

function Project({ pid, shown }: { pid: number; shown: string }) {
  const dict = useWebDict('hg.', 'common.', 'howto.');
  const data = useBoard(pid);
  const { board, parts, refresh } = data;
  const known = useSession().me?.projects.find(({ id }) => id === pid);
  const project = data.project ?? known;
  const [form, openForm, closeForm] = usePageSheet<BoardForm>(`board ${pid}`);
  const [news, tell] = useNews();
  /** A link led straight to a part: the way back is where the link stands. */
  const isLinked = useLinkRef(!!shown);

  const onPaper = useRef(project);
  onPaper.current = project;
  const actions = useMemo(
    (): BoardActions => ({
      onPart(part) {
        isLinked.current = false;
        router.setParams({ part });
      },
      onSaved(message, rows) {
        if (message) tell(message);
        return rows ? data.takeSteps(rows) : board.reload();
      },
      onForm(next) {
        openForm(next);
        // The board may be hours old.
        if (next.name === 'people' || next.name === 'dates') board.reload();
      },
      onNcr: () => openForm({ name: 'pick' }),
      onReport: at =>
        openAwReport({
          pid,
          ...at,
          project: onPaper.current,
          onEdit: () => openForm({ name: 'check', at }),
        }).catch(error => sayNoDocument(messageOf(error))),
    }),
    [],
  );

  const page = {
    q: board,
    dict,
    onRefresh: refresh,
    head: (
      <PageHead
        pid={pid}
        title={wt('hg.nav_atolye_takip')}
        sub={dotted(project?.number, project?.name, data.project?.pm && wt('hg.aw_pm', { n: data.project.pm }))}
        help="aw_form"
      />
    ),
  };
  const part = dict.ready ? parts.get(shown) : undefined;
  return (
    <View style={styles.screen}>
      {/* Stays as it was scrolled while a part lies over it. */}
      <View aria-hidden={!!part} style={styles.screen}>
        {board.data && dict.ready ? (
          <BoardView {...{ pid, page, data, actions, project, tell }} board={board.data} />
        ) : (
          <DataPage {...page} />
        )}
      </View>
      {part && board.data && (
        <PartPage
          key={part.key}
          pid={pid}
          part={part}
          can={board.data.can}
          isLinked={isLinked.current}
          q={board}
          onRefresh={refresh}
          actions={actions}
        />
      )}
      {form && (
        <Forms
          pid={pid}
          parts={parts}
          look={data.look}
          form={form}
          onForm={openForm}
          onClose={closeForm}
          onDone={async message => {
            closeForm();
            tell(message);
            await data.reload();
          }}
        />
      )}
      {news}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
