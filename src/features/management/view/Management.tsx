import { router } from 'expo-router';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { recordOf } from '@/core/keys';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { EmptyText } from '@/kit/notices';
import { PdfButton } from '@/kit/PdfButton';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import type { CoCode } from '@/shared/rich/records';
import { DataPage } from '@/shell/frame/DataPage';
import { LoadFailed } from '@/shell/frame/LoadFailed';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref, openSite } from '@/shell/links/openHref';
import { useRoute } from '@/shell/nav/route';
import type { Dialog, ManagementHost } from '../host';
import { Portfolio } from '../portfolio/Portfolio';
import { type Block, readView } from '../records';
import { RiskSheets } from '../risks/RiskSheets';
import { Blocks } from './Blocks';
import { Typed } from './Filters';
import { cleaned, viewAddress } from './query';

/** What a link can ask for. */
const PARAMETERS = ['tab', 'p', 'cat', 'tur', 'pm', 'co', 'yr'];

const PORTFOLIO = 'prj';

/** The group's projects, as the server lays them out for those who run it. */
export default function Management() {
  const { params } = useRoute();
  const [{ query, visit }, setAsked] = useState(() => ({
    query: cleaned(Object.fromEntries(PARAMETERS.map(key => [key, params[key]]))),
    /** Counts the links followed: each leads to the top of another page. */
    visit: 0,
  }));
  const dict = useWebDict('yn.', 'common.');
  const [news, tell] = useNews();
  const [sheet, openSheet, closeSheet] = usePageSheet<Dialog>('management');
  const typed = useRef({});
  const [pulls, setPulls] = useState(0);
  const address = viewAddress(query);
  const view = useData(async () => ({ ...readView(await api(address)), address, visit }), [address], {
    focus: true,
    offline: address,
  });

  /** The blocks are still those of another question. */
  const isOld = !!view.data && view.data.address !== address;

  function ask(next: ManagementHost['query'], on = visit) {
    closeSheet();
    typed.current = {};
    const query = cleaned(next);
    setAsked({ query, visit: on });
    // What waits in a sheet is found again by the page's address.
    router.setParams(recordOf(PARAMETERS, name => query[name]));
  }

  const page = usePageHost(view, {
    tell,
    post: (operation, body) => api<object>(`/api/yonetim.php?a=${operation}`, body),
    take: shown => shown,
  });
  const host: ManagementHost | null = page && {
    ...page,
    state: page.data.js,
    query,
    ask,
    open({ q, href }) {
      if (q) ask(q, visit + 1);
      else if (href && !href.startsWith('#')) openHref(href);
    },
    openSheet,
    reload: view.refresh,
  };

  const head = view.data?.blocks.find(block => block.t === 'head');
  const report = `/management.php?rapor=1${query.co ? `&co=${query.co}` : ''}`;
  return (
    <>
      <DataPage
        key={view.data?.visit ?? 0}
        q={{ ...view, err: isOld ? '' : view.err }}
        dict={dict}
        onRefresh={() => {
          setPulls(pulls + 1);
          return view.refresh();
        }}
        head={
          (head || !view.data) && (
            <PageHead
              title={head?.title || ' '}
              sub={head?.sub ?? undefined}
              right={head?.report && <PdfButton sm onPress={() => openSite(report)} />}
            />
          )
        }
      >
        {data => {
          if (!host) return null;
          const tab = data.js.tab ?? query.tab;
          const leaves = isOld && query.tab !== tab;
          const isMissing = isOld && !!view.err;
          const shown = shownIn(tab, data.blocks);
          return (
            <>
              {/* Nothing opened, typed or ticked for one question stays for the next. */}
              <View key={data.address} aria-busy={isOld} style={isOld && !isMissing && styles.old}>
                <Typed value={typed}>
                  <Blocks host={host} blocks={isMissing ? shown.filter(isTabs) : shown} />
                </Typed>
              </View>
              {!data.blocks.length && <EmptyText>{t('Bulunamadı.')}</EmptyText>}
              {isMissing && <LoadFailed err={view.err} onRetry={view.reload} />}
              {tab === PORTFOLIO && !(leaves && isMissing) && (
                <View style={leaves && styles.old}>
                  {/* It loads its own figures, again when the page is pulled down. */}
                  <Portfolio key={pulls} co={(query.co ?? '') as CoCode} onChoose={co => ask({ ...query, co })} />
                </View>
              )}
              {sheet && <RiskSheets host={host} sheet={sheet} onClose={closeSheet} />}
            </>
          );
        }}
      </DataPage>
      {news}
    </>
  );
}

const isTabs = (block: Block) => block.t === 'tabs';

/** The portfolio brings its own blocks: of the server's it leaves the figures and the way to the other tabs. */
const shownIn = (tab: string | undefined, blocks: Block[]) =>
  tab === PORTFOLIO
    ? blocks.filter(block => block.t === 'kpis' || isTabs(block)).slice(0, 2)
    : blocks.filter(block => block.t !== 'head');

const styles = StyleSheet.create({ old: { opacity: 0.4 } });
