import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { MoreLink } from '@/shell/links/MoreLink';
import { useHere } from '@/shell/nav/route';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { FileRows } from './FileRows';
import { type PlanFile, type PlanFileList, readPlanFiles, readReply } from './records';
import { splitPlanFiles } from './rules';
import { UploadSheet } from './UploadSheet';

const address = (pid: number, action: string) => `/api/planfiles.php?a=${action}&pid=${pid}`;

/** The files of a project's time schedule, the current version first. */
export default function Schedule() {
  const { pid } = useHere();
  const dict = useWebDict('zp.', 'kur.');
  const query = useData(() => api(address(pid, 'list')).then(readPlanFiles), [pid], {
    focus: true,
    offline: `schedule|${pid}`,
  });
  const [isAdding, openUpload, closeUpload] = usePageSheet(`schedule ${pid}`);

  const remove = ({ id }: PlanFile) =>
    query.change(
      () => api(address(pid, 'delete'), { id }).then(readReply),
      (data, { files }) => ({ ...data, files }),
    );

  const shown = dict.ready ? query.data : null;
  return (
    <DataPage
      q={query}
      dict={dict}
      head={
        <PageHead
          pid={pid}
          title={wt('zp.title') || ' '}
          sub={wt('zp.lead')}
          right={shown?.can && <Button kind="pri" icon="plus" title={wt('zp.upload')} onPress={() => openUpload({})} />}
        />
      }
    >
      {list => {
        const { version, current, old } = splitPlanFiles(list.files);
        const rows = { pid, onDelete: list.can ? remove : undefined };
        const [newest] = current;
        return (
          <>
            <Panel
              flush
              title={newest ? wt('zp.current', { v: version }) : wt('zp.none_t')}
              lead={fmtD(newest?.created_at)}
            >
              {newest ? (
                <FileRows {...rows} files={current} />
              ) : (
                <EmptyList none={wt(list.can ? 'zp.none' : 'zp.none_ro')} noMatch={null} done={null} />
              )}
            </Panel>
            {old.length > 0 && (
              <Panel flush title={wt('zp.old')} lead={wt('zp.old_n', { n: old.length })}>
                <FileRows {...rows} files={old} />
              </Panel>
            )}
            <PlannedDates pid={pid} list={list} />
            {isAdding && <UploadSheet {...{ pid, list, query }} onClose={closeUpload} />}
          </>
        );
      }}
    </DataPage>
  );
}

function PlannedDates({ pid, list: { dates, can, can_setup } }: { pid: number; list: PlanFileList }) {
  const span = (area: Area) => {
    const [start, end] = dates?.[area] ?? [];
    return start ? `${fmtD(start)} – ${fmtD(end)}` : wt('kur.not_set');
  };
  return (
    <Panel bodyStyle={{ gap: 8 }}>
      <TrText style={WT.text}>{wt('zp.dates', { a: span('shop'), b: span('site') })}</TrText>
      {can_setup && <MoreLink title={wt('zp.dates_link')} href={`/project_setup.php?pid=${pid}&step=dates`} />}
      {!can && <TrText style={WT.note}>{wt('zp.ro')}</TrText>}
    </Panel>
  );
}
