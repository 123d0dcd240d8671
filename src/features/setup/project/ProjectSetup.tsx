import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { useLeaveScreen } from '@/core/leaving';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { useNews } from '@/kit/useNews';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { push } from '@/shell/links/go';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { refreshMenus } from '../base/menus';
import { readSetup, type SetupRecord } from '../base/records';
import { loadSetup, saveSetup } from '../base/requests';
import { Responsible } from '../people/Responsible';
import type { PersonReply } from '../people/records';
import { Phase } from './Phase';
import { ProjectInfo } from './ProjectInfo';
import { hasOwnPage, hrefOf, missingText, requiredDone, StepList } from './StepList';

/** Where a project's setup begins: how far it is, what is missing, and its own data. */
export default function ProjectSetup() {
  const { pid, params } = useHere();
  return <Setup key={pid} pid={pid} step={params.step || 'info'} />;
}

/** What was done, where it is more than "saved". */
const DONE: Record<string, string> = {
  start: 'kur.started',
  resp_add: 'kur.resp.added',
  resp_del: 'kur.resp.removed',
};

function Setup({ pid, step }: { pid: number; step: string }) {
  const dict = useWebDict('kur.', 'role.', 'common.', 'hg.');
  const query = useData(() => loadSetup(pid).then(readSetup), [pid], { focus: true, offline: `setup|${pid}` });
  const [news, tell] = useNews();
  const shown = dict.ready ? query.data : null;
  const isInfo = step !== 'resp';
  const leave = useLeaveScreen();
  const [isStarted, setStarted] = useState(false);

  const host = usePageHost(query, {
    tell,
    async post(action, body) {
      const reply = await saveSetup<PersonReply>(pid, action, body).finally(() => refreshMenus(pid));
      const next = readSetup(reply).remaining[0];
      // The list of steps is out of view by then.
      const more = next && action !== 'start' && t('Sıradaki adım: {name}', { name: wt(`kur.s.${next}`) });
      tell([wt(DONE[action] ?? 'kur.saved'), more].filter(Boolean).join(' '));
      return reply;
    },
    // A new account's password is shown once and kept nowhere.
    take: (_, { created: __, ...setup }) => readSetup(setup),
  });

  async function start() {
    if (!host) return;
    const { data: setup, look, send } = host;
    const missing = missingText(setup);
    const question = missing ? wt('kur.start_q_miss', { m: missing }) : wt('kur.start_q');
    if (!(await confirm(wt('kur.start'), question, wt('kur.start')))) return;
    await asSeen({
      shown: setup,
      look,
      read: ({ project, remaining }) => ({ isPrepared: project.durum === 'hazirlik', remaining }),
      wanted: { isPrepared: false },
      send: () => send('start'),
    });
    setStarted(true);
  }

  const toWork = () => leave(() => push({ pathname: '/workdone', params: { pid } }));

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={<PageHead pid={pid} title={wt('kur.title') || ' '} sub={shown ? headLine(shown) : ''} />}
      >
        {setup => (
          <>
            <Phase setup={setup} toWork={isStarted ? toWork : undefined} onStart={() => leave(start)} />
            {setup.perm.setup !== 'w' && setup.perm.steps !== 'w' && <ReadOnlyNote />}
            <StepList pid={pid} step={step} setup={setup} />
            {hasOwnPage(step, setup) ? (
              <Button
                kind="pri"
                title={wt(`kur.s.${step}`)}
                onPress={() => openHref(hrefOf(pid, step), wt(`kur.s.${step}`))}
              />
            ) : (
              <Panel title={wt(isInfo ? 'kur.s.info' : 'kur.s.resp')}>
                {host && (isInfo ? <ProjectInfo {...host} pid={pid} /> : <Responsible {...host} pid={pid} />)}
              </Panel>
            )}
          </>
        )}
      </DataPage>
      {news}
    </>
  );
}

function headLine(setup: SetupRecord) {
  const { durum, no_both, number, name, tur } = setup.project;
  return dotted(
    wt(`kur.durum.${durum}`),
    no_both || number,
    name,
    wt(`kur.tur.${tur}`),
    wt('kur.req_n', requiredDone(setup)),
  );
}
