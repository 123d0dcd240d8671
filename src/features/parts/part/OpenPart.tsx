import { useEffect, useMemo, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { serverText } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { Tabs } from '@/kit/Tabs';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { useKb } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { LINK_MARGIN } from '@/ui/theme';
import { Composer } from './composer/Composer';
import { closeEmpty } from './composer/useComposer';
import { partFacts } from './facts';
import { PartCtx, type PartFilters, type PartHost } from './host';
import { PartActions } from './PartActions';
import { defaultArea, tabCounts, tabOf } from './rules';
import { PART_TABS, type PartTab } from './tables';
import { partEvents } from './tabs/events';
import { HistoryTab } from './tabs/HistoryTab';
import { OverviewTab } from './tabs/OverviewTab';
import { ProductionTab } from './tabs/ProductionTab';
import { QualityTab } from './tabs/QualityTab';
import { SiteTab } from './tabs/SiteTab';
import { UnitTags } from './UnitTags';

const TABS: Record<PartTab, () => React.ReactNode> = {
  genel: OverviewTab,
  imalat: ProductionTab,
  kalite: QualityTab,
  santiye: SiteTab,
  gecmis: HistoryTab,
};

type Props = Pick<PartHost, 'pid' | 'kind' | 'id' | 'base' | 'data' | 'query' | 'tell'> & { firstTab?: string };

export function OpenPart({ firstTab, ...part }: Props) {
  const { pid, data: detail } = part;
  const { me } = useSession();
  const [tab, setTab] = useState(() => tabOf(firstTab));
  const [filters, setFilters] = useState<PartFilters>({ notes: 'all', history: '' });
  const derived = useMemo(() => partFacts(detail), [detail]);
  const events = useMemo(() => partEvents(detail), [detail]);
  useEffect(() => () => closeEmpty(part.base), [part.base]);

  // From far down a tab, the next one shows from its beginning.
  const tabs = useRef<View>(null);
  const shown = useRef(tab);
  const { reveal } = useKb();
  useEffect(() => {
    if (tab !== shown.current) reveal(50, tabs.current);
    shown.current = tab;
  }, [tab]);

  // Whoever writes about a part reads all of it, and whoever has the list of what is wrong in his menu.
  const isTold = useMayOpen()(`/restpunkte.php?pid=${pid}`) || detail.can_comment !== false;
  const counts = tabCounts(detail, derived);
  const Tab = TABS[tab];
  const defArea = (isResult?: boolean) => defaultArea(tab, me?.user.layout, isResult);
  return (
    <PartCtx value={{ ...part, derived, events, isTold, tab, setTab, filters, setFilters, defArea }}>
      <View style={styles.head}>
        <View>
          <BackLink title={serverText('part.back', 'İş takibi')} href={`/project.php?id=${pid}&tab=liste`} />
          <PageHead
            crumbs={false}
            title={detail.unit.label}
            right={<TrText style={WT.note}>{detail.unit.descr}</TrText>}
          />
        </View>
        <PartActions />
        <UnitTags />
      </View>
      <Composer at="top" />
      <View ref={tabs}>
        <Tabs
          tight
          options={PART_TABS.map(([key, name]) => [key, serverText(`part.t_${key}`, name), counts[key] || null])}
          value={tab}
          onChange={setTab}
        />
      </View>
      <Tab />
    </PartCtx>
  );
}

const BackLink = ({ title, href }: { title: string; href: string }) =>
  useMayOpen()(href) && (
    <Pressable role="link" hitSlop={LINK_MARGIN} onPress={() => openHref(href)} style={styles.back}>
      <WIcon name="prev" size={15} color={W.indT} />
      <TrText style={WT.link}>{title}</TrText>
    </Pressable>
  );

const styles = StyleSheet.create({
  head: { gap: 12 },
  back: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2 },
});
