import { type ReactNode, useEffect, useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { CertGaps } from '@/features/people/certs/CertGaps';
import { type AreaFilter, worksIn } from '@/features/people/crew/rules';
import { openTeamPaper } from '@/features/people/model/papers';
import { Button } from '@/kit/Button';
import { Counters } from '@/kit/Counters';
import { EmptyText } from '@/kit/notices';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { useNews } from '@/kit/useNews';
import { useSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { AssignSheet } from './AssignSheet';
import { CertificateSheet } from './CertificateSheet';
import type { TeamHost } from './host';
import { MemberSheet } from './MemberSheet';
import { MemberTable } from './MemberTable';
import { Requirements } from './Requirements';
import { readTeam, type TeamReply } from './records';
import { teamHelpers } from './team';

type Open = { sheet: 'assign' } | { sheet: 'certificate'; worker: string; code?: string };

const path = (action: string, pid: number) => `/api/people.php?a=${action}&pid=${pid}`;

export default function OlderTeam() {
  const { pid, params } = useHere();
  const dict = useWebDict('team.', 'people.', 'common.', 'cg.', 'cr.', 'pl.', 'role.');
  const head = <PageHead pid={pid} title={wt('team.title') || ' '} sub={wt('team.lead')} />;
  if (pid) return <Team pid={pid} dict={dict} head={head} isAssignDue={params.assign === '1'} />;
  return (
    <Page>
      {head}
      <EmptyText>{t('Proje seçilmedi')}</EmptyText>
    </Page>
  );
}

type Props = { pid: number; dict: ReturnType<typeof useWebDict>; head: ReactNode; isAssignDue: boolean };

/** Who works on a project, and what he lacks for it. */
function Team({ pid, dict, head, isAssignDue }: Props) {
  const query = useData(() => api(path('team', pid)).then(readTeam), [pid], { focus: true });
  const [area, setArea] = useState<AreaFilter>('');
  const [chosen, choose] = useState('');
  const [sheet, show, close] = useSheet<Open>();
  const [news, tell] = useNews();
  // Whom it is about may have left the team before it was closed.
  const open = sheet?.sheet === 'certificate' && sheet.worker !== chosen ? null : sheet;

  useEffect(() => {
    if (isAssignDue) show({ sheet: 'assign' });
  }, []);

  const page = usePageHost(query, {
    tell,
    post: (action, body) => api<Partial<TeamReply>>(path(action, pid), body),
    take: (before, reply) => readTeam({ ...before, ...reply }),
  });
  const host: TeamHost | null = dict.ready ? page && { ...page, pid, help: teamHelpers(page.data, wt) } : null;
  const member = host?.data.members.find(({ worker_id }) => worker_id === chosen);

  return (
    <>
      <DataPage q={query} dict={dict} head={head}>
        {team => {
          const { members, gaps, can_write } = team;
          const counter = (key: AreaFilter, label: string) =>
            [key, members.filter(each => worksIn(each, key)).length, label] as const;
          return (
            <>
              <Row>
                <PdfButton onPress={() => openTeamPaper(pid)} />
                {can_write && (
                  <Button kind="pri" icon="plus" title={wt('team.assign')} onPress={() => show({ sheet: 'assign' })} />
                )}
              </Row>
              <Row>
                <Counters
                  value={area}
                  items={[
                    counter('', wt('common.all')),
                    counter('shop', wt('common.shop')),
                    counter('site', wt('common.site')),
                  ]}
                  onChange={key => setArea(key === area ? '' : (key as AreaFilter))}
                />
                {gaps.length > 0 && <Tag tone="bad" text={`${gaps.length} ${wt('team.gaps')}`} />}
              </Row>
              <CertGaps allAreas pid={pid} beside={team} onChange={query.reload} />
              {host && <MemberTable host={host} area={area} onOpen={choose} />}
              {host && <Requirements host={host} />}
            </>
          );
        }}
      </DataPage>
      {news}
      {host && open?.sheet === 'assign' && <AssignSheet host={host} area={area || 'site'} onClose={close} />}
      {host && member && !open && (
        <MemberSheet
          host={host}
          member={member}
          onEdit={code => show({ sheet: 'certificate', worker: chosen, code })}
          onClose={() => choose('')}
        />
      )}
      {host && member?.person_id && open?.sheet === 'certificate' && (
        <CertificateSheet
          data={host.data}
          query={query}
          certsIn={({ members }) => members.find(({ worker_id }) => worker_id === chosen)?.certs}
          person={{ id: member.person_id, name: member.name }}
          pid={pid}
          code={open.code}
          tell={tell}
          onClose={close}
        />
      )}
    </>
  );
}
