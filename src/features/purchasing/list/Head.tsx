import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { KpiGrid } from '@/kit/KpiGrid';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { Tabs } from '@/kit/Tabs';
import { WT } from '@/kit/tables';
import { PageHead } from '@/shell/frame/PageHead';
import { push } from '@/shell/links/go';
import { TrText } from '@/ui/TrText';
import { MissingBox } from '../missing/MissingBox';
import type { PurchaseRow } from '../records';
import { figuresOf } from '../rules/groups';
import { paramsOf } from '../rules/listing';
import { tabEmpty, tabHint } from '../rules/tabs';
import type { PurchaseView } from './useView';

type Props = {
  view: PurchaseView;
  /** The tab has nothing to show. */
  isEmpty: boolean;
  onReload: () => unknown;
  /** Stands right above the rows. */
  children?: ReactNode;
};

/** What stands above the requests: who may see what, the figures, and the tabs. */
export function Head({ view, isEmpty, onReload, children }: Props) {
  const { place, boot, tabs, tab } = view;
  const { all, buyer, create } = boot.can ?? {};
  const openNew = () => push({ pathname: '/purchaserequest', params: paramsOf(place) });
  return (
    <>
      <PageHead
        pid={place.pid}
        title={wt('p5.buy.title')}
        sub={(tab && tabHint(tab)) || wt(all ? 'p5.buy.lead.all' : buyer ? 'p5.buy.lead.sa' : 'p5.buy.lead.mine')}
        right={!!create && <Button kind="pri" icon="plus" title={wt('p5.buy.new')} onPress={openNew} />}
      />
      <View style={styles.head}>
        {!!place.pid && <MissingBox pid={place.pid} onRequested={onReload} />}
        {boot.scope === 'all' && <Extent view={view} />}
        {!!all && <Figures rows={view.visible} today={boot.today} />}
        {!!tab && (
          <Tabs
            tight
            label={wt('p5.buy.title')}
            options={tabs.map(({ key, label, count, isRed }) => [key, label, count, isRed && count > 0])}
            value={tab}
            onChange={view.choose}
          />
        )}
        {children}
        {!tab ? (
          <AlertBox>{wt('p5.err.perm')}</AlertBox>
        ) : tab === 'recv' ? (
          <Button title={wt('p5.recv.title')} onPress={view.openReceipt} />
        ) : (
          isEmpty && (
            <Panel>
              <EmptyList none={tabEmpty(tab)} noMatch={null} done={null} />
            </Panel>
          )
        )}
      </View>
    </>
  );
}

/** Whose projects the list is about. */
const Extent = ({ view: { boot, isOnlyMine, showOnlyMine } }: Pick<Props, 'view'>) =>
  boot.see_all ? (
    <SegTabs
      options={[
        ['mine', wt('p5.buy.only_mine')],
        ['all', wt('p5.buy.all_mine')],
      ]}
      value={isOnlyMine ? 'mine' : 'all'}
      onChange={value => showOnlyMine(value === 'mine')}
    />
  ) : (
    <TrText style={WT.text}>{wt('p5.buy.all_projects')}</TrText>
  );

function Figures({ rows, today }: { rows: PurchaseRow[]; today: string }) {
  const { quotes, approved, ordered, late, sum } = figuresOf(rows, today);
  const tile = (key: string, value: string | number, sub: string, bad = false) => ({
    label: wt(`p5.buy.k.${key}`),
    main: [[value]] as const,
    subs: [{ t: sub }],
    bad,
  });
  return (
    <KpiGrid
      line
      style={styles.figures}
      items={[
        tile('wait', quotes, wt('p5.buy.k.wait_s'), quotes > 0),
        tile('toorder', approved, wt('p5.buy.k.toorder_s')),
        tile('ord', ordered, wt('p5.buy.k.late', { n: late }), late > 0),
        tile('sum', money(sum), wt('p5.buy.k.month')),
      ]}
    />
  );
}

const styles = StyleSheet.create({
  head: { gap: 8, paddingBottom: 4 },
  figures: { marginBottom: 0 },
});
