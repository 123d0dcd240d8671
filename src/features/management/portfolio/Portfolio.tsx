/*
 * Loads the projects of one company or of all and shows them as tiles, cards and charts under a
 * row of tools. One hook holds the reply, the dictionary, the company and the order, and hands
 * them to the tools and the projects as one object. A new company means a new request, while a new
 * order only sorts what is already there. The tools stand apart from the figures, so a failed load
 * leaves the company choice in reach.
 */
import { useDeferredValue, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { keysOf } from '@/core/keys';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { useStored } from '@/core/useStored';
import { FirstRows } from '@/kit/FirstRows';
import { LongRows } from '@/kit/LongRows';
import { EmptyText, NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { CoSeg } from '@/shared/rich/CoSeg';
import type { CoCode } from '@/shared/rich/records';
import { LoadFailed } from '@/shell/frame/LoadFailed';
import { openSite } from '@/shell/links/openHref';
import { Loading } from '@/ui/Loading';
import { TrText } from '@/ui/TrText';
import { Capacity } from './Capacity';
import { Charts } from './Charts';
import { Costs } from './Costs';
import { Missing } from './Missing';
import { Photos } from './Photos';
import { ProjectCard } from './ProjectCard';
import { type PortfolioData, readPortfolio } from './records';
import { asSort, FEW, SORTS, type SortKey } from './rules';
import { Tiles } from './Tiles';

/**
 * The chosen order is kept on the device under this key; with another key, orders stored so far
 * would no longer be found.
 */
const SORT_KEY = 'pf.mgSort';

/**
 * The ends of the dictionary keys: `pct` becomes `pf.mg.s_prog`. The type demands a name for each
 * order in `SORTS`.
 */
const SORT_NAMES: Record<SortKey, string> = { risk: 's_risk', pct: 's_prog', end: 's_end', name: 's_name' };

type Props = { co: CoCode; onChoose: (co: CoCode) => void };

export function usePortfolio({ co, onChoose }: Props) {
  // The cards also need `chat.` for the button that asks the manager.
  const dict = useWebDict('pf.', 'chat.');
  // `asked` keeps the company with its reply, so that `Projects` can tell whose figures it holds.
  // An empty `co` adds nothing to the address, while `tavik_tr` adds `&co=tavik_tr`.
  const query = useData(
    async () => ({ ...readPortfolio(await api(`/api/home.php?a=mgmt${co && `&co=${co}`}`)), asked: co }),
    [co],
    { focus: true, key: `portfolio|${co}` },
  );
  // The stored text may be missing or unknown; `asSort` then falls back to `risk`.
  const [stored, sortBy] = useStored(SORT_KEY);
  return { co, onChoose, dict, query, sort: asSort(stored), sortBy };
}

type Shown = { portfolio: ReturnType<typeof usePortfolio> };

/** All running projects of the group or of one company, side by side. */
export function Portfolio(props: Props) {
  const portfolio = usePortfolio(props);
  return (
    <View style={styles.all}>
      <TrText role="heading" style={WT.h2}>
        {wt('pf.mg.title') || ' '}
      </TrText>
      <Tools portfolio={portfolio} />
      <Projects portfolio={portfolio} />
    </View>
  );
}

export function Tools({ portfolio: { co, onChoose, dict, query, sort, sortBy } }: Shown) {
  if (!dict.ready) return null;
  return (
    <Row>
      <CoSeg allLabel={wt('pf.co.all')} value={co} onChange={onChoose} />
      <SegTabs
        sm
        options={keysOf(SORTS).map(key => [key, wt(`pf.mg.${SORT_NAMES[key]}`)])}
        value={sort}
        onChange={sortBy}
      />
      <PdfButton sm disabled={!query.data} onPress={() => openSite(`/management.php${co && `?co=${co}`}`)} />
    </Row>
  );
}

export function Projects({ portfolio: { co, dict, query, sort } }: Shown) {
  const { data } = query;
  // Figures of another company are dimmed while the new ones are on their way.
  const isOld = !!data && data.asked !== co;
  // A failed request counts only where there are no figures for the chosen company. If a mere
  // refresh fails, the figures stay. A failed dictionary always counts, as there would be no
  // labels.
  const err = dict.err || ((!data || isOld) && query.err);

  // Both may have failed, so the figures are asked for again even when the dictionary was the
  // reason.
  function retry() {
    if (dict.err) dict.retry();
    return query.reload();
  }

  if (err) return <LoadFailed err={err} onRetry={retry} />;
  // Comes after the error: a failed first load has no data either and would otherwise seem to load
  // forever.
  if (!data || !dict.ready) return <Loading />;
  return (
    <View aria-busy={isOld} style={[styles.all, isOld && styles.old]}>
      <Figures data={data} sort={sort} />
    </View>
  );
}

/** Full of charts: they follow one by one once the cards stand. */
const SECTIONS = [Charts, Capacity, Photos];

function Figures({ data, sort }: { data: PortfolioData; sort: SortKey }) {
  // Without projects an empty notice takes the place of cards and charts. `Costs` leads the
  // sections only if the user may see money and the categories came along.
  const { projects, cost_cats, any_money, miss_n } = data;
  // The first cards don't wait for the charts below them.
  const hasCharts = useDeferredValue(true, false);
  // The tab answers at once, and the cards follow.
  const order = useDeferredValue(sort);
  // Each order returns a new array, so without the memo the rows would be new at every render,
  // even with the same projects in the same order.
  const sorted = useMemo(() => SORTS[order](projects), [projects, order]);
  return (
    <>
      <TrText style={WT.note}>{wt('pf.mg.lead')}</TrText>
      <Tiles data={data} />
      {toNumber(miss_n) > 0 && <Missing data={data} />}
      {projects.length ? (
        <>
          <FirstRows
            rows={sorted}
            first={FEW}
            stretch={2}
            gap={12}
            draw={project => <ProjectCard key={project.id} project={project} cats={cost_cats} />}
          />
          {!any_money && <NoteBox>{wt('pf.mg.money_hidden')}</NoteBox>}
          {hasCharts && (
            <LongRows
              rows={any_money && cost_cats ? [Costs, ...SECTIONS] : SECTIONS}
              stretch={1}
              gap={12}
              draw={(Section, place) => <Section key={place} data={data} />}
            />
          )}
        </>
      ) : (
        <Panel>
          <EmptyText>{wt('pf.mg.none')}</EmptyText>
        </Panel>
      )}
    </>
  );
}

const styles = StyleSheet.create({ all: { gap: 12 }, old: { opacity: 0.4 } });
