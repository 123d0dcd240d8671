import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useStored } from '@/core/useStored';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { ListCard } from './ListCard';
import type { CheckItem, CheckTick } from './records';
import { askChecklists, type ChecklistScope } from './requests';
import { listsOf, stageOf } from './rules';
import { TickSheet } from './TickSheet';

type Ticked = { stage: string; item: CheckItem; tick: CheckTick };

/** What workshop and site check in each stage of a project. */
export default function ChecklistsScreen() {
  const { pid, params } = useHere();
  const area = params.area === 'shop' || params.area === 'site' ? params.area : '';
  return <ChecklistsPage key={`${pid} ${area}`} pid={pid} area={area} />;
}

function ChecklistsPage(scope: ChecklistScope) {
  const { pid, area } = scope;
  const dict = useWebDict('ac.', 'common.');
  const query = useData(() => askChecklists(scope, 'get'), [pid, area], {
    focus: true,
    offline: `checklists|${pid}|${area}`,
  });
  const [chosen, choose] = useStored(`tavik_ac_stage_${pid}`);
  const [open, showDetails, closeDetails] = usePageSheet<Ticked>(`checklists ${pid} ${area}`);

  const page = usePageHost(query, { post: (action, body) => askChecklists(scope, action, body), take: 'reply' });
  const host = page && { ...page, pid };

  return (
    <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={wt('ac.title') || ' '} />}>
      {all => {
        if (!host) return null;
        const stage = stageOf(all, chosen);
        return (
          <>
            {all.stages.length > 0 && (
              <Select
                label={wt('ac.stage')}
                value={stage}
                options={all.stages.map(({ code, name }): Option => [String(code), dotted(String(code), name)])}
                onChange={choose}
              />
            )}
            <TrText style={WT.note}>{wt(area ? `ac.lead_${area}` : 'ac.lead')}</TrText>
            {listsOf(all, area).map(list => (
              <ListCard
                key={list}
                host={host}
                list={list}
                stage={stage}
                onDetails={(item, tick) => showDetails({ stage, item, tick })}
              />
            ))}
            {open && (
              <TickSheet host={host} stage={open.stage} item={open.item} opened={open.tick} onClose={closeDetails} />
            )}
          </>
        );
      }}
    </DataPage>
  );
}
