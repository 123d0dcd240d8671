import { useEffect, useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { KpiGrid } from '@/kit/KpiGrid';
import { PdfButton } from '@/kit/PdfButton';
import { Tabs } from '@/kit/Tabs';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { openTeamPaper } from '../model/papers';
import { AssignSheet } from './AssignSheet';
import { Expiring } from './Expiring';
import type { TeamHost } from './host';
import { MemberSheet } from './MemberSheet';
import { Members } from './Members';
import { RequestSheet } from './RequestSheet';
import { RequirementSheet } from './RequirementSheet';
import { Requirements } from './Requirements';
import { readTeam, type TeamArea, type TeamData } from './records';
import { teamExpiry, type Wanted } from './rules';

type Open =
  | { sheet: 'assign'; area: TeamArea }
  | { sheet: 'member'; worker: string }
  | { sheet: 'requirement' }
  | { sheet: 'request'; wanted: Wanted };
type Tab = 'list' | 'req' | 'exp';

const teamPath = (pid: number, action: string) => `/api/team.php?a=${action}&pid=${pid}`;

/** Who works on a project, and whether he may do what he does. */
export default function Team() {
  const { pid, params } = useHere();
  const dict = useWebDict('tm2.', 'kur.', 'pl.', 'common.');
  const query = useData(() => api(teamPath(pid, 'get')).then(readTeam), [pid], {
    focus: true,
    offline: teamPath(pid, 'get'),
  });
  const [tab, setTab] = useState<Tab>(params.hash === 'req' || params.hash === 'exp' ? params.hash : 'list');
  const [open, show, close] = usePageSheet<Open>(`team ${pid}`);
  const [banner, tell] = useNews();
  const isAssignDue = useLinkRef(!!params.assign);
  const data = dict.ready ? query.data : null;

  // What a link asks for opens once.
  useEffect(() => {
    const [first, second] = data?.can.areas ?? [];
    if (!first || !isAssignDue.current) return;
    isAssignDue.current = false;
    if (!open) show({ sheet: 'assign', area: second ? 'site' : first });
  }, [data]);

  const page = usePageHost(query, {
    tell,
    post: (action, body) => api(teamPath(pid, action), body).then(readTeam),
    take: 'reply',
  });
  const host: TeamHost | null = data && page && { ...page, pid, request: wanted => show({ sheet: 'request', wanted }) };
  const member = open?.sheet === 'member' && data?.members.find(({ worker_id }) => worker_id === open.worker);
  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            pid={pid}
            title={wt('tm2.title') || ' '}
            sub={wt('tm2.lead')}
            right={!!data?.can.pdf && <PdfButton onPress={() => openTeamPaper(pid)} />}
          />
        }
      >
        {team => {
          const expiring = teamExpiry(team.members);
          const unmet = team.requirements.filter(({ ok }) => !ok).length;
          return (
            <>
              <Tiles team={team} expiring={expiring} unmet={unmet} />
              <Tabs
                value={tab}
                options={[
                  ['list', wt('tm2.t_list')],
                  ['req', wt('tm2.t_req'), unmet || null, true],
                  ['exp', wt('tm2.t_exp'), expiring.length],
                ]}
                onChange={setTab}
              />
              {host && tab === 'list' && (
                <Members
                  host={host}
                  onAssign={area => show({ sheet: 'assign', area })}
                  onOpen={worker => show({ sheet: 'member', worker })}
                />
              )}
              {host && tab === 'req' && <Requirements host={host} onAdd={() => show({ sheet: 'requirement' })} />}
              {host && tab === 'exp' && <Expiring host={host} expiring={expiring} />}
            </>
          );
        }}
      </DataPage>
      {banner}
      {host && open?.sheet === 'assign' && <AssignSheet host={host} area={open.area} onClose={close} />}
      {host && member && <MemberSheet host={host} member={member} onClose={close} />}
      {host && open?.sheet === 'requirement' && <RequirementSheet host={host} onClose={close} />}
      {host && open?.sheet === 'request' && <RequestSheet host={host} wanted={open.wanted} onClose={close} />}
    </>
  );
}

function requirementsText({ members, requirements }: TeamData, unmet: number) {
  if (!requirements.length) return wt('tm2.no_req');
  if (unmet) return wt('tm2.k_req_bad', { n: unmet });
  return wt(members.length ? 'tm2.k_req_ok' : 'tm2.empty');
}

type TilesProps = { team: TeamData; expiring: ReturnType<typeof teamExpiry>; unmet: number };

function Tiles({ team, expiring, unmet }: TilesProps) {
  const { members, requirements } = team;
  /** What is asked of nobody yet isn't met. */
  const isKnown = unmet > 0 || (requirements.length > 0 && members.length > 0);
  const expired = expiring.filter(({ c }) => c.state === 'expired').length;
  const without = (area: TeamArea) => members.filter(member => member.area !== area).length;
  return (
    <KpiGrid
      line
      style={{ marginBottom: 0 }}
      items={[
        {
          label: wt('tm2.k_team'),
          main: [[members.length]],
          subs: [{ t: wt('tm2.k_team_s', { a: without('site'), b: without('shop') }) }],
        },
        {
          label: wt('tm2.k_req'),
          main: [[isKnown ? `${requirements.length - unmet} / ${requirements.length}` : '—']],
          bad: unmet > 0,
          tone: isKnown ? 'good' : undefined,
          subs: [{ t: requirementsText(team, unmet) }],
        },
        { label: wt('tm2.k_exp'), main: [[expired]], bad: expired > 0, subs: [{ t: wt('tm2.k_exp_s') }] },
        { label: wt('tm2.k_soon'), main: [[expiring.length - expired]], subs: [{ t: wt('tm2.k_soon_s') }] },
        { label: wt('tm2.k_abs'), main: [[members.filter(({ abs }) => abs).length]], subs: [{ t: wt('tm2.k_abs_s') }] },
      ]}
    />
  );
}
