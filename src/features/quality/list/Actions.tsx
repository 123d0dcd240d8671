import { wt } from '@/core/server/webDict';
import { Button, type ButtonKind } from '@/kit/Button';
import { SideScroll } from '@/kit/SideScroll';
import { Tabs } from '@/kit/Tabs';
import { WT } from '@/kit/tables';
import type { WIconName } from '@/kit/WIcon';
import { openHref } from '@/shell/links/openHref';
import { parseHref } from '@/shell/links/resolve';
import { useGroupTabs } from '@/shell/nav/matching';
import { HeadDeeds } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import type { InspectionsHost } from '../host';
import { hasSamples, leadKey } from './rules';

type Props = { host: InspectionsHost; isSampling: boolean; onSampling: (isOn: boolean) => void };

type Action = [label: string, isOffered: unknown, onPress: () => unknown, icon?: WIconName, kind?: ButtonKind];

/** What the list is, what can be begun from here, and where else inspections are dealt with. */
export function Actions({ host, isSampling, onSampling }: Props) {
  const { pid, area, isMine, data: list, openSheet } = host;
  const { role, projects, can_self, can_assign, can_itp, can_dossier, can_edit_lists } = list;
  const menuTabs = useGroupTabs()?.tabs;
  const hasTabs = !isMine && !area && !menuTabs && role !== 'hse_officer';
  const hasParts = pid > 0 || projects.length > 0;
  /** The tabs above lead to a whole project. */
  const isTab = (page: string) => !area && !!menuTabs?.some(({ href }) => parseHref(href).q.iq === page);
  const openPage = (page: string) =>
    openHref(`/inspections.php?${pid ? `pid=${pid}&` : ''}iq=${page}${area && `&area=${area}`}`);

  const actions: Action[] = [
    [wt('in.start'), can_self, () => openSheet({ sheet: 'start' }), 'check', 'pri'],
    [wt('in.assign'), can_assign, () => openSheet({ sheet: 'assign' }), 'plus', can_self ? undefined : 'pri'],
    [wt('in.qx_start_part'), can_self && area !== 'site' && hasParts, () => openSheet({ sheet: 'part' }), 'check'],
    [wt('in.qx_lot'), (can_self || can_assign) && hasParts && !isTab('lot'), () => openPage('lot'), 'list'],
    [
      wt(pid ? 'in.qx_itp' : 'in.qx_itp_tpl'),
      (pid || can_itp) && !isTab('itp'),
      () => openPage('itp'),
      undefined,
      'ghost',
    ],
    [wt('in.smp_btn'), hasSamples(host), () => onSampling(!isSampling), 'list', isSampling ? 'chosen' : undefined],
    [wt('in.qx_dossier'), pid && can_dossier && !area, () => openHref(`/qual_dossier.php?pid=${pid}`), 'clip', 'ghost'],
    [wt('in.edit_lists'), can_edit_lists, () => openSheet({ sheet: 'lists' }), undefined, 'ghost'],
  ];
  const [first, ...rest] = actions.filter(([, isOffered]) => isOffered);
  const main = first?.[4] === 'pri' && first;
  const others = main ? rest : first ? [first, ...rest] : [];
  const button = ([title, , onPress, icon, kind]: Action) => (
    <Button key={title} title={title} icon={icon} kind={kind} onPress={onPress} />
  );
  return (
    <>
      {hasTabs && (
        <Tabs
          options={[
            ['inspections', wt('in.tab_insp')],
            ['ncr', wt('in.tab_ncr')],
          ]}
          value="inspections"
          onChange={tab => tab === 'ncr' && openHref(pid ? `/ncr.php?pid=${pid}` : '/ncr.php')}
        />
      )}
      <TrText style={WT.note}>{wt(leadKey(host))}</TrText>
      {main && <HeadDeeds>{button(main)}</HeadDeeds>}
      {others.length > 0 && <SideScroll contentStyle={{ gap: 8 }}>{others.map(button)}</SideScroll>}
    </>
  );
}
