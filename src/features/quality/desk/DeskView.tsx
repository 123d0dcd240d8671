import { router } from 'expo-router';
import { useState } from 'react';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Explained } from '@/features/work/board/Explained';
import type { BoardActions } from '@/features/work/board/host';
import { Ncrs } from '@/features/work/board/lists/Ncrs';
import { Reports } from '@/features/work/board/lists/Reports';
import { RateField } from '@/features/work/RateField';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Tabs } from '@/kit/Tabs';
import { openHref } from '@/shell/links/openHref';
import { Gate } from '@/ui/Gate';
import { HeadDeeds } from '@/ui/places';
import { DueChecks, type DueProps } from './DueChecks';
import { OwnReports } from './OwnReports';
import { Plan } from './Plan';
import { Rates } from './Rates';
import { type DueFilter, type QualityTab, withoutSamples } from './rules';
import type { DeskData, Section, useDesk } from './useDesk';

/** What the parts of the desk can have it do. The object stays the same while the screen stands. */
export type DeskActions = Pick<BoardActions, 'onNcr' | 'onPart' | 'onReport'> & Pick<DueProps, 'onDue'>;

type Props = {
  pid: number;
  tab: QualityTab;
  data: DeskData;
  section: ReturnType<typeof useDesk>['section'];
  actions: DeskActions;
  onRateSaved: () => Promise<void>;
};

export function DeskView({ pid, tab, data, section, actions, onRateSaved }: Props) {
  const { links, due, ncrs, can } = data;
  const [filter, setFilter] = useState<DueFilter>({ check: '', sample: false });
  const [wanted, setWanted] = useState('');

  function show(loaded: Section) {
    switch (loaded.tab) {
      case 'mine':
      case 'rep': {
        const reports = can.sample ? loaded.reports : withoutSamples(loaded.reports);
        const { onReport } = actions;
        if (loaded.tab === 'mine') return <OwnReports reports={reports} onReport={onReport} />;
        return <Reports {...{ reports, can, wanted, onReport }} onWant={setWanted} />;
      }
      case 'itp':
        return <Plan pid={pid} plan={loaded.plan} canEdit={!!links.insp && can.sample} />;
      case 'rates':
        return <Rates pid={pid} rates={loaded.rates} canInspect={!!links.insp} />;
    }
  }

  return (
    <>
      {can.ncr && (
        <HeadDeeds>
          <Button kind="pri" icon="plus" title={wt('hg.ncr_report')} onPress={actions.onNcr} />
        </HeadDeeds>
      )}
      <Explained
        text={wt(can.sample ? 'hg.q_note_eng' : 'hg.q_note_staff')}
        titles={[wt('common.tk_more'), wt('common.tk_less')]}
      >
        {!!links.dossier && (
          <Button title={wt('hg.q_dossier')} onPress={() => openHref(`/qual_dossier.php?pid=${pid}`)} />
        )}
        {!!links.insp && <Button title={wt('hg.q_insp')} onPress={() => openHref(`/inspections.php?pid=${pid}`)} />}
        {!!links.ncr && <Button title={wt('hg.q_ncr_list')} onPress={() => openHref(`/ncr.php?pid=${pid}`)} />}
      </Explained>
      <Tabs
        tight
        value={tab}
        onChange={next => router.setParams({ hash: next, tab: next })}
        options={[
          ['due', wt('hg.q_tab_due'), numberText(due.length)],
          ['mine', wt('hg.q_tab_mine')],
          ['rep', wt('hg.q_tab_all')],
          ['ncr', wt('hg.aw_ncrs'), numberText(toNumber(ncrs.open))],
          ['itp', wt('hg.q_tab_itp')],
          ['rates', wt('hg.q_tab_rates')],
        ]}
      />
      {tab === 'due' ? (
        <DueChecks due={due} filter={filter} onFilter={setFilter} hasSamples={can.sample} onDue={actions.onDue} />
      ) : tab === 'ncr' ? (
        <Ncrs ncrs={ncrs} can={can} actions={actions} />
      ) : (
        <Gate q={section}>{show}</Gate>
      )}
      {tab === 'itp' && can.rate && (
        <Panel>
          <RateField pid={pid} label={wt('hg.aw_rate')} rate={data.rate} onSaved={onRateSaved} />
        </Panel>
      )}
    </>
  );
}
