import { router } from 'expo-router';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { Tabs } from '@/kit/Tabs';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { MoreLink } from '@/shell/links/MoreLink';
import { LINK_MARGIN } from '@/ui/theme';
import { postTo, type SeriesHost, type SeriesParams, type SeriesSheet, seriesPath } from './base/host';
import { readBoot, type SeriesBoot, type ViewKey } from './base/records';
import { SeriesHead } from './base/SeriesHead';
import { ProductSheet } from './product/ProductSheet';
import { NewRequest } from './requests/NewRequest';
import { Receipt } from './requests/Receipt';
import { isView, titleKeyOf, viewFor } from './views';

type Props = { sid: number; params: SeriesParams & { v?: string } };

/** One series: its head, its tabs, and one view of it. */
export function SeriesPage({ sid, params }: Props) {
  const [news, tell] = useNews();
  /** Stays in view while another day or view loads. */
  const shown = useRef<SeriesBoot>(null);
  const view = isView(params.v) ? params.v : 'pub';
  return (
    <>
      <SeriesView key={`${params.v} ${params.d}`} {...{ sid, params, view, shown, tell }} />
      {news}
    </>
  );
}

type ViewProps = Props & {
  view: ViewKey;
  shown: { current: SeriesBoot | null };
  tell: (text: string) => void;
};

function SeriesView({ sid, params, view, shown, tell }: ViewProps) {
  const dict = useWebDict('p5.', 'common.', 'err.');
  const leave = useLeaveScreen();
  const [sheet, openSheet, closeSheet] = usePageSheet<SeriesSheet>(`series ${sid}`);
  const day = params.d ? `&d=${encodeURIComponent(params.d)}` : '';
  const path = `${seriesPath('boot', sid)}&v=${view}${day}`;
  const query = useData(() => api(path).then(readBoot), [path], { focus: true, key: path });
  const page = usePageHost(query, { tell, post: (operation, body) => postTo(sid, operation, body) });
  const { data } = query;
  if (data) shown.current = data;

  const home = !params.v && data?.home && data.home !== 'pub' ? data.home : undefined;
  useEffect(() => {
    if (home) router.setParams({ v: home });
  }, [home]);

  const go = (next: ViewKey, to: SeriesParams = {}) =>
    leave(() => router.setParams({ d: undefined, r: undefined, step: undefined, new: undefined, ...to, v: next }));

  return (
    <DataPage q={query} dict={dict} head={dict.ready && <Head boot={shown.current} {...{ view, go }} />}>
      {boot => {
        if (home || !page) return null;
        const host: SeriesHost = { ...page, sid, view, params, go, openSheet };
        const View = viewFor(view, boot);
        const props = { host, onClose: closeSheet };
        return (
          <>
            <View host={host} />
            {sheet?.k === 'new' && <NewRequest {...props} />}
            {sheet?.k === 'recv' && <Receipt {...props} request={sheet.request} />}
            {sheet?.k === 'prod' && <ProductSheet {...props} product={sheet.product} />}
          </>
        );
      }}
    </DataPage>
  );
}

type HeadProps = { boot: SeriesBoot | null; view: ViewKey; go: (view: ViewKey) => unknown };

function Head({ boot, view, go }: HeadProps) {
  const tabs = boot?.menu.filter(({ k }) => k !== 'buy') ?? [];
  const buy = boot?.menu.find(({ k }) => k === 'buy');
  /** Without it, the view is the one for everybody. */
  const isOwn = view !== 'pub' && tabs.some(({ k }) => k === view);
  return (
    <>
      <PageHead title={boot?.sp.name || ' '} sub={isOwn && tabs.length === 1 ? wt(titleKeyOf(view)) : undefined} />
      {boot && <SeriesHead boot={boot} />}
      {tabs.length > 1 && (
        <Tabs tight options={tabs.map(({ k, label }) => [k as ViewKey, label])} value={view} onChange={go} />
      )}
      {buy?.href && <MoreLink title={buy.label} href={buy.href} style={styles.buy} />}
    </>
  );
}

// Its touch margin covers neither the tabs nor the first panel.
const styles = StyleSheet.create({ buy: { alignSelf: 'flex-start', marginVertical: LINK_MARGIN.top } });
