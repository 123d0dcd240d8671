import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { dotted, t } from '@/core/texts';
import { percentText } from '@/core/written';
import type { Option } from '@/kit/choices';
import { EmptyList } from '@/kit/EmptyList';
import { FilterBar } from '@/kit/FilterBar';
import { KpiGrid } from '@/kit/KpiGrid';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { SegTabs } from '@/kit/SegTabs';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { RowLink } from '@/shared/rich/RowLink';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { replace } from '@/shell/links/go';
import { openSite } from '@/shell/links/openHref';
import { resolveHref } from '@/shell/links/resolve';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { CertTabs, certsHref } from './CertTabs';
import { GapCard } from './GapCard';
import { GapDialogs } from './GapDialogs';
import type { OpenGap } from './host';
import { type AuditedProject, type AuditRow, readAudit } from './records';
import { auditRows, type GapKind, type Group } from './rules';

/** What the people of all projects lack, and what is done about it. */
export default function CertAudit() {
  const { pid } = useHere();
  const { me } = useSession();
  const dict = useWebDict('cr.', 'cg.', 'role.', 'common.');
  const [area, setArea] = useState('');
  const [group, setGroup] = useState<Group>(me?.user.role === 'quality_manager' ? 'op' : '');
  const [kind, setKind] = useState<GapKind>('');
  const [open, show, close] = usePageSheet<OpenGap>(`audit ${pid}`);
  const path = `/api/certs.php?a=audit${pid ? `&pid=${pid}` : ''}${area && `&area=${area}`}`;
  const query = useData(() => api(path).then(readAudit), [path], { focus: true, offline: path });
  const paper = certsHref('audit', pid);

  return (
    <DataPage
      q={query}
      dict={dict}
      head={
        <PageHead
          pid={pid}
          title={wt('cr.au.title') || ' '}
          sub={wt('cr.au.lead')}
          right={<PdfButton onPress={() => openSite(paper)} />}
        />
      }
    >
      {audit => {
        const { rate, can, all_projects, projects } = audit;
        const rows = auditRows(audit.rows, group, kind);
        const projectOptions = all_projects.map(({ id, label }): Option<number> => [id, label]);
        return (
          <>
            <CertTabs value="audit" pid={pid} />
            <Figures rate={percentText(rate)} rows={rows} />
            <FilterBar
              selects={[
                {
                  label: wt('cr.au.c_proj'),
                  value: pid,
                  options: [[0, wt('cr.au.all_proj')], ...projectOptions],
                  onChange: (next: number) => replace(resolveHref(certsHref('audit', next))),
                },
                {
                  label: t('Alan'),
                  value: area,
                  options: [
                    ['', wt('cr.au.area_all')],
                    ['site', wt('cr.area.site')],
                    ['shop', wt('cr.area.shop')],
                  ],
                  onChange: setArea,
                },
              ]}
            />
            <SegTabs
              full
              value={group}
              options={[
                ['', wt('cr.au.grp_all')],
                ['hse', wt('cr.au.grp_hse')],
                ['op', wt('cr.au.grp_op')],
              ]}
              onChange={setGroup}
            />
            <SegTabs
              full
              value={kind}
              options={[
                ['', wt('cr.au.k_all')],
                ['gap', wt('cr.au.k_gap')],
                ['due', wt('cr.au.k_due')],
              ]}
              onChange={setKind}
            />
            {projects.length > 1 && (
              <Panel title={wt('cr.au.projects')} lead={wt('cr.au.legend')}>
                {projects.map((project, i) => (
                  <ProjectRow key={project.id} project={project} isFirst={!i} />
                ))}
              </Panel>
            )}
            <Panel flush>
              {!rows.length && (
                <EmptyList
                  none={wt('cg.none_req')}
                  noMatch={wt('common.empty_filter')}
                  done={wt('cr.au.none')}
                  hasAny={rate != null || !!area}
                  isFiltered={!!(area || group || kind)}
                />
              )}
              <LongRows
                rows={rows}
                draw={row => (
                  <GapCard
                    key={`${row.pid} ${row.key}`}
                    row={row}
                    place={row.project}
                    mayRequest={!!row.can_request}
                    mayAct={!!can?.action}
                    idle={<TrText style={WT.note}>{wt('cr.au.no_follow')}</TrText>}
                    open={show}
                  />
                )}
              />
            </Panel>
            <GapDialogs
              host={{ pid, send: query.change, mayEnterPersonal: false, today: audit.today || today() }}
              look={query.look}
              open={open}
              onClose={close}
            />
          </>
        );
      }}
    </DataPage>
  );
}

function Figures({ rate, rows }: { rate: string; rows: readonly AuditRow[] }) {
  const requested = rows.filter(({ request, requests }) => request?.active || requests.length);
  const given = rows.filter(({ action }) => action);
  return (
    <KpiGrid
      items={[
        { label: wt('cr.au.rate'), main: [[rate]] },
        { label: wt('cr.au.open'), main: [[rows.length]], bad: rows.length > 0 },
        { label: wt('cr.au.req'), main: [[requested.length]] },
        { label: wt('cr.au.act'), main: [[given.length]] },
      ]}
    />
  );
}

/** Its figures are about all gaps, whatever the filters. */
function ProjectRow({ project, isFirst }: { project: AuditedProject; isFirst: boolean }) {
  const { id, label, members, open, ok, slots } = project;
  const filled = toNumber(slots)
    ? `${percentText((toNumber(ok) / toNumber(slots)) * 100)} (${toNumber(ok)}/${toNumber(slots)})`
    : wt('cr.au.no_req');
  return (
    <RowLink
      isFirst={isFirst}
      title={label}
      sub={dotted(`${wt('cr.au.p_team')}: ${toNumber(members)}`, filled)}
      href={`/certs.php?pid=${id}`}
      right={
        <TrText
          style={[WT.bodyB, toNumber(open) > 0 && { color: W.red }]}
        >{`${wt('cr.au.open')}: ${toNumber(open)}`}</TrText>
      }
    />
  );
}
