import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { serverText, useWebDict } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Chips } from '@/kit/Chips';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { SearchBox } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { Crumbs } from '@/shell/frame/Crumbs';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { useRoute } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { en1090Panels } from './en1090Panels';
import { findPanels, type RefPanel } from './panels';
import { findProfile } from './profiles';
import { RefPanelView } from './RefPanelView';
import { sitePanels } from './sitePanels';
import { WeightCalc } from './WeightCalc';
import { WeldSizes } from './WeldSizes';

type Tab = 'en1090' | 'saha' | 'agirlik';

/** What a link's hash opens: a panel, or a tab. */
function tabOf(hash: string, site: RefPanel[]): Tab {
  if (/^(agirlik|calc|prof)/.test(hash)) return 'agirlik';
  return hash === 'saha' || site.some(({ key }) => key === hash) ? 'saha' : 'en1090';
}

/** Everything here is built in: it opens without a connection too, also for the first time. */
export default function Library() {
  // Only a few headings may come from the server, and nothing waits for them.
  useWebDict('lib.');
  const { hash = '' } = useRoute().params;
  const [en1090] = useState(en1090Panels);
  const [site] = useState(sitePanels);
  const [tab, setTab] = useState(() => tabOf(hash, site));
  const [chip, setChip] = useState(en1090.find(({ key }) => key === hash)?.key);
  const [search, setSearch] = useState('');
  const [sought, setSought] = useState(hash);
  const [weldSize, setWeldSize] = useState({ a: '5', z: shortNumber(7.1) });

  // Once is enough: from then on the user moves about by himself.
  useEffect(() => setSought(''), []);

  const wanted = search.trim();
  const inTab = { en1090, saha: site, agirlik: [] }[tab];
  const chosen = inTab.filter(({ key }) => key === chip);
  const shown = wanted ? findPanels([...site, ...en1090], wanted) : chosen.length ? chosen : inTab;
  // A size that no panel lists, such as "UPN 200".
  const profile = shown.length ? null : findProfile(wanted);

  const title = serverText('lib.title', 'Kütüphane');
  const steelwork = serverText('lib.steel', 'Çelik yapı');
  const names: Record<Tab, string> = {
    en1090: 'EN 1090',
    saha: t('Atölye ve şantiye bilgileri'),
    agirlik: serverText('lib.weight', 'Ağırlık hesaplama'),
  };
  const heading = `${steelwork} — ${names[tab]}`;

  function openTab(next: Tab) {
    setTab(next);
    setSearch('');
  }

  return (
    <Page>
      <Crumbs />
      <TrText style={WT.note}>
        {title} / <TrText style={styles.place}>{`${steelwork} / ${names[tab]}`}</TrText>
      </TrText>
      <PageHead title={title} crumbs={false} />
      <View style={styles.parts}>
        <SegTabs
          full
          options={[
            ['en1090', names.en1090],
            ['saha', names.saha],
            ['agirlik', names.agirlik],
          ]}
          value={wanted ? undefined : tab}
          onChange={openTab}
        />
        <SearchBox
          placeholder={t('Kütüphanede ara (ör. M20, a5, S355, HEB 200)')}
          value={search}
          onChangeText={setSearch}
        />
        {profile && (
          <Panel title={profile.name}>
            <TrText style={WT.body}>{shortNumber(profile.kg, 3)} kg/m</TrText>
          </Panel>
        )}
        {!!wanted && !shown.length && !profile && <EmptyText>{t('Aramaya uyan bölüm yok.')}</EmptyText>}
        {!wanted && tab === 'agirlik' && <WeightCalc title={heading} />}
        {!wanted && tab !== 'agirlik' && (
          <>
            <View style={styles.intro}>
              <TrText role="heading" style={WT.h2}>
                {heading}
              </TrText>
              <TrText style={WT.note}>
                {tab === 'saha'
                  ? t('Değerler yön göstericidir: üreticinin belgesi ve proje şartnamesi her zaman esastır.')
                  : t(
                      'Atölye ve şantiyede sık bakılan bilgiler. Değerler yön göstericidir: civata üreticisinin belgesi (k-sınıfı, yağlama) ve proje şartnamesi her zaman esastır.',
                    )}
              </TrText>
            </View>
            <Chips
              items={inTab.map(({ key, chip: name }) => [key, name])}
              value={chip}
              onChange={key => setChip(key === chip ? undefined : key)}
            />
          </>
        )}
        {shown.map(panel => (
          <RefPanelView key={panel.key} panel={panel} isSought={panel.key === sought}>
            {panel.key === 'weld' && <WeldSizes size={weldSize} onChange={setWeldSize} />}
          </RefPanelView>
        ))}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  place: { fontFamily: F.sb, color: W.ink },
  parts: { gap: 12 },
  intro: { gap: 4 },
});
