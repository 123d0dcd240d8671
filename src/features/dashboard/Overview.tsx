import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { store } from '@/core/deviceStore';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import type { CertGapsReply } from '@/features/people/model/gaps';
import { KpiGrid } from '@/kit/KpiGrid';
import { EmptyText, NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { usePageSheet } from '@/kit/useSheet';
import { openHref, openSite } from '@/shell/links/openHref';
import { useMenu } from '@/shell/nav/menus';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import type { Area } from '@/steel/records';
import { focusKey, focusOf } from './focus';
import { HeadLine } from './HeadLine';
import { LinkLine } from './LinkLine';
import { serverLayout, summaryLayout } from './layouts';
import type { OverviewContext, SubView } from './model';
import { ManualHours, NcrFollow, Risks } from './notices';
import type { ProjectOverview } from './records';
import { Scope } from './Scope';
import { CertGaps } from './sections/CertGaps';
import type { RecentFilter } from './sections/recentFilter';
import { type SpeedRecord, SpeedSheet } from './sections/SpeedSheet';
import { viewOf } from './summary/rules';
import type { ProjectSummary } from './summaryRecords';

type Props = {
  pid: number;
  overview: ProjectOverview;
  summary: ProjectSummary | null;
  gaps: CertGapsReply | null;
  speeds: SpeedRecord;
};

/** The dashboard once everything is there, as the viewer's focus arranges it. */
export function Overview({ pid, overview, summary, gaps, speeds }: Props) {
  // Its charts stay as they are while a sheet opens.
  'use memo';
  const { me } = useSession();
  const { menu } = useMenu(pid);
  const mayOpen = useMayOpen();
  const [chosen, setChosen] = useState('');
  const [stored] = useState(() => store.getNow(focusKey(pid)));
  const [sub, setSub] = useState<SubView>('');
  const [quality, setQuality] = useState<Area>('shop');
  const [filter, setFilter] = useState<RecentFilter>('all');
  const [settings, showSettings, closeSettings] = usePageSheet(`speeds ${pid}`);

  const viewer = focusOf({ overview, summary, role: me?.user.role, chosen, stored });
  const { focus, byDefault, areas } = viewer;
  const qualityArea = areas.includes(quality) ? quality : (areas[0] ?? 'shop');
  const context: OverviewContext = { overview, focus, pid, mayOpen };
  const isSteel = overview.project.type === 'steel';
  const isNew = me?.projects.find(({ id }) => id === pid)?.phase === 'hazirlik';
  const setup = menu?.entries.flatMap(({ items = [] }) => items).find(({ k }) => k === 'setup');
  const openSettings = () => showSettings({});

  function choose(next: string) {
    setSub('');
    setChosen(next);
    if (next === byDefault) store.del(focusKey(pid));
    else store.set(focusKey(pid), next);
  }

  const { tiles, panels } =
    summary && isSteel
      ? summaryLayout({ ...context, summary }, viewOf(focus, sub, qualityArea), openSettings)
      : serverLayout(context, { filter, onFilter: setFilter }, openSettings);
  const hasTiles = tiles.some(Boolean);
  const certGaps = gaps && (gaps.rows.length || gaps.requirements) ? <CertGaps gaps={gaps} pid={pid} /> : null;

  return (
    <>
      <View style={styles.column}>
        {summary?.head && <HeadLine head={summary.head} />}
        {menu?.project?.completed && (
          <NoteBox>{t('Tamamlandı — proje arşivde, yalnız görüntülenir. Yeni kayıt girilemez.')}</NoteBox>
        )}
        {isNew && setup && (
          <LinkLine
            frame={NoteBox}
            text={t('Proje hazırlanıyor.')}
            link={t('Proje kurulumu')}
            onPress={() => openHref(setup.href)}
          />
        )}
        {isSteel && overview.can.track && (
          <Scope
            {...viewer}
            viewer={overview.viewer}
            summary={summary}
            sub={sub}
            quality={qualityArea}
            onFocus={choose}
            onSub={setSub}
            onQuality={setQuality}
          />
        )}
        {summary?.manual && <ManualHours manual={summary.manual} canSwitch={summary.view.can_switch} />}
        {overview.risks && <Risks risks={overview.risks} pid={pid} />}
        {overview.ncr_follow && <NcrFollow follow={overview.ncr_follow} pid={pid} />}
        {gaps?.my_area && certGaps}
        {hasTiles && <KpiGrid items={tiles} style={styles.tiles} />}
        {!isSteel && (
          <LinkLine
            frame={NoteBox}
            text={wt('ov.ns.lead')}
            link={wt('ov.ns.dash')}
            onPress={() => openHref(`/project.php?id=${pid}`)}
          />
        )}
        {panels}
        {!hasTiles && !panels.length && (
          <Panel>
            <EmptyText>{wt('ov.nothing')}</EmptyText>
          </Panel>
        )}
        {!gaps?.my_area && certGaps}
        {summary?.view.pdf !== false && <PdfButton onPress={() => openSite(`/ilerleme_raporu.php?pid=${pid}`)} />}
      </View>
      {settings && overview.speed && (
        <SpeedSheet pid={pid} speed={overview.speed} record={speeds} onClose={closeSettings} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: 16 },
  tiles: { marginBottom: 0 },
});
