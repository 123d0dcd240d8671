import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Tabs } from '@/kit/Tabs';
import { SearchBox } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { LongPage } from '@/shell/frame/LongPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { type Album, countsOf, type TabKey } from './album';
import { contentOf } from './content';
import { gridOf, INSET, PAGE } from './gallery';
import type { Viewing } from './Lightbox';
import { RowView } from './RowView';
import type { Browser } from './useBrowser';

type Props = {
  pid: number;
  album: Pick<DataQuery<Album>, 'err' | 'refreshing' | 'refresh'> & { data: Album };
  browser: Browser;
  onOpen: (viewing: Viewing) => void;
};

/** What stands under a tab, or the photos of one entry of it. */
export function TabPage({ pid, album: { data: album, ...load }, browser, onOpen }: Props) {
  const { tab, selected, query, select } = browser;
  const [shown, setShown] = useState<Record<string, number>>({});
  const { columns, tile } = gridOf(useWindowDimensions().width);
  const { search, back, title, lead, open, rows } = contentOf(album, tab, { pid, selected, query, columns, shown });

  const head = (
    <>
      <PageHead pid={pid} title={wt('fo.title')} />
      <Tabs label={wt('fo.title')} options={tabsOf(album)} value={tab} onChange={browser.choose} />
      <TrText style={[WT.note, styles.hint]}>{hintOf(tab)}</TrText>
      {back && <Button sm kind="ghost" icon="back" title={back} onPress={() => select(null)} style={styles.back} />}
      {search && <SearchBox value={query} onChangeText={browser.search} placeholder={search} style={styles.search} />}
      <View style={styles.top}>
        {title && (
          <View style={styles.titleRow}>
            <View style={styles.titles}>
              <TrText role="heading" style={WT.h2}>
                {title}
              </TrText>
              <TrText style={WT.note}>{lead}</TrText>
            </View>
            {open && <Button sm title={open.label} onPress={() => openHref(open.href)} />}
          </View>
        )}
      </View>
    </>
  );
  return (
    <LongPage
      start={browser.left}
      err={load.err}
      head={head}
      refreshing={load.refreshing}
      onRefresh={load.refresh}
      rows={rows}
      draw={row => (
        <View style={styles.side}>
          <RowView
            row={row}
            pid={pid}
            units={album.units}
            tile={tile}
            today={today()}
            onOpen={(photos, at) => onOpen({ photos, at, known: album })}
            onMore={gallery => setShown({ ...shown, [gallery]: (shown[gallery] ?? PAGE) + PAGE })}
            onSelect={select}
          />
        </View>
      )}
      foot={<View style={styles.bottom} />}
    />
  );
}

function tabsOf(album: Album) {
  const counts = countsOf(album);
  const tab = (key: TabKey, label: string) => [key, label, numberText(counts[key])] as const;
  return [
    tab('saha', wt('fo.t_site')),
    tab('atolye', wt('fo.t_shop')),
    tab('parcalar', wt('fo.t_parts')),
    tab('denetimler', wt('fo.t_insp')),
    ...(counts.diger ? [tab('diger', wt('fo.t_other'))] : []),
  ];
}

function hintOf(tab: TabKey) {
  switch (tab) {
    case 'saha':
      return wt('fo.h_site');
    case 'atolye':
      return wt('fo.h_shop');
    case 'parcalar':
      return wt('fo.h_parts');
    case 'denetimler':
      return wt('fo.h_insp');
    case 'diger':
      return wt('fo.h_other');
  }
}

// A panel that is as long as its rows: each draws its own piece of the frame.
const frame = { borderColor: W.ln, backgroundColor: W.pan };

const styles = StyleSheet.create({
  hint: { marginVertical: 10 },
  back: { alignSelf: 'flex-start', marginBottom: 10 },
  search: { marginBottom: 10 },
  top: {
    ...frame,
    minHeight: 4,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderTopLeftRadius: W.r.ctl,
    borderTopRightRadius: W.r.ctl,
  },
  titleRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    rowGap: 8,
    paddingHorizontal: INSET,
    paddingVertical: 10,
    borderBottomWidth: 2,
    borderBottomColor: W.acc,
  },
  titles: { flexGrow: 1, flexShrink: 1, flexBasis: 160, gap: 2 },
  side: { ...frame, paddingHorizontal: INSET, borderLeftWidth: 1, borderRightWidth: 1 },
  bottom: {
    ...frame,
    height: 14,
    borderWidth: 1,
    borderTopWidth: 0,
    borderBottomLeftRadius: W.r.ctl,
    borderBottomRightRadius: W.r.ctl,
  },
});
