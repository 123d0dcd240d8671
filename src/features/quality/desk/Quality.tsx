import { useFocusEffect } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';
import { View } from 'react-native';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { type AwBoard, readAwBoard } from '@/features/work/board/records';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { type DeskActions, DeskView } from './DeskView';
import { type DeskForm, Forms } from './Forms';
import type { QualityContext } from './records';
import { createQualityRequest } from './request';
import { type QualityTab, qualityNext, qualityTab } from './rules';
import { useDesk } from './useDesk';

/** The quality desk of a project: what is to be checked in the workshop, and what came of it. */
export default function Quality() {
  const { pid, params } = useHere();
  return <QualityPage key={pid} pid={pid} tab={qualityTab(params.hash || params.tab)} />;
}

function QualityPage({ pid, tab }: { pid: number; tab: QualityTab }) {
  const dict = useWebDict('hg.', 'common.');
  const { desk, section, latestDue, refresh, reload } = useDesk(pid, tab);
  const [form, openForm, closeForm] = usePageSheet<DeskForm>(`quality ${pid}`);
  const [news, tell] = useNews();
  const [request] = useState(createQualityRequest);
  // What was asked for on one tab opens nothing over another one, or over another screen.
  useFocusEffect(useCallback(() => request.cancel, [tab]));

  const actions = useMemo(
    (): DeskActions => ({
      async onNcr() {
        const load = () => api(`/api/awform.php?a=get&pid=${pid}`).then(readAwBoard);
        const board = await request.wait(request.begin(), load);
        if (board) openForm({ name: 'pick', parts: partsOf(board) });
      },
      onPart: key => openHref(`/aw_form.php?pid=${pid}&part=${encodeURIComponent(key)}`),
      onReport: at => openForm({ name: 'check', at, turn: request.begin() }),
      onDue: ({ key: unit, k, check }, filter) =>
        openForm({ name: 'check', at: { unit, k, check }, filter, turn: request.begin() }),
    }),
    [],
  );

  async function finish(message: string) {
    closeForm();
    tell(message);
    await reload();
  }

  const context = desk.data?.context;
  return (
    <View style={{ flex: 1 }}>
      <DataPage
        q={desk}
        dict={dict}
        onRefresh={refresh}
        head={<PageHead pid={pid} title={wt('hg.nav_kalite') || ' '} sub={context && whoAndWhere(context)} />}
      >
        {data => <DeskView {...{ pid, tab, data, section, actions }} onRateSaved={() => finish(wt('common.saved'))} />}
      </DataPage>
      {form && context && (
        <Forms
          pid={pid}
          form={form}
          area={context.role === 'ss' ? 'site' : 'shop'}
          onForm={openForm}
          onClose={() => {
            request.cancel();
            closeForm();
          }}
          onDone={finish}
          onNext={({ at, turn }, filter) => {
            const next = request.current(turn) && qualityNext(latestDue(), { ...at, key: at.unit }, filter);
            if (next) actions.onDue(next, filter);
          }}
        />
      )}
      {news}
    </View>
  );
}

const partsOf = ({ stages }: AwBoard) =>
  new Map(stages.flatMap(({ parts }) => parts.map(part => [part.key, part] as const)));

const ROLES: Record<string, string> = { ka: 'hg.q_role_eng', kp: 'hg.q_role_staff' };

const whoAndWhere = ({ me, role, proj }: QualityContext) =>
  dotted(me, wt(ROLES[role ?? ''] ?? ''), proj?.number || proj?.name);
