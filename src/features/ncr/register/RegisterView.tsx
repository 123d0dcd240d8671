import { useEffect } from 'react';
import { wt } from '@/core/server/webDict';
import { Link } from '@/kit/Link';
import { Tabs } from '@/kit/Tabs';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { useGroupTabs } from '@/shell/nav/matching';
import { TrText } from '@/ui/TrText';
import { readyForSearch } from '../model/filter';
import type { NcrListReply } from '../records';
import { openNcrList } from '../report/listReport';
import { Filters } from './Filters';
import { NcrList } from './NcrList';
import { Stats } from './Stats';
import type { Registered } from './useRegister';

type Props = { pid: number; list: NcrListReply; register: Registered };

/** All records of a project, or of all projects. */
export function RegisterView({ pid, list, register }: Props) {
  const { filter, narrow, figures, actions } = register;
  const { found, pinned, others, states } = figures;
  const inMenu = useGroupTabs();
  const voids = states.get('void');
  useEffect(() => readyForSearch(list.items), [list.items]);
  return (
    <>
      {!inMenu && list.can_inspections && (
        <Tabs
          value="ncr"
          onChange={tab => tab === 'insp' && openHref(`/inspections.php${pid ? `?pid=${pid}` : ''}`)}
          options={[
            ['insp', wt('in.tab_insp')],
            ['ncr', wt('in.tab_ncr')],
          ]}
        />
      )}
      <TrText style={WT.note}>{wt('ncr.lead')}</TrText>
      <Filters
        pid={pid}
        list={list}
        filter={filter}
        categories={figures.categories}
        onFilter={narrow}
        onReport={() => openNcrList({ pid, area: '', list }, filter, figures.shown)}
      />
      <NcrList
        pinned={pinned}
        others={others}
        hasAny={list.items.length > 0}
        hasProjects={!pid}
        onOpen={actions.open}
        onPin={actions.pin}
      />
      <TrText style={WT.cap}>
        {wt('ncr.st_hint')} {wt('ncr.d1_void_hint')}
      </TrText>
      {filter.st === 'void' ? (
        <Link onPress={() => narrow({ st: '' })}>‹ {wt('ncr.void_back')}</Link>
      ) : (
        !!voids && <Link onPress={() => narrow({ st: 'void' })}>{wt('ncr.void_list', { n: voids })}</Link>
      )}
      <Stats list={list} pid={pid} items={found} project={filter.proj} />
    </>
  );
}
