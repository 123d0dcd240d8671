import { t } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { PiecesCard } from '../cards/PiecesCard';
import { PlanCard } from '../cards/PlanCard';
import { usePart } from '../host';
import { FactsPanel } from './FactsPanel';
import { IssuesPanel } from './IssuesPanel';
import { LocationPanel } from './LocationPanel';
import { MembersPanel } from './MembersPanel';
import { OverviewNotes } from './OverviewNotes';
import { RecentPanel } from './RecentPanel';
import { RevisionsPanel } from './RevisionsPanel';
import { StatePanel } from './StatePanel';

/** Where the part stands, in the order in which people ask. */
export function OverviewTab() {
  const { note } = usePart().data.unit;
  return (
    <>
      <StatePanel />
      <RevisionsPanel />
      <IssuesPanel />
      <RecentPanel />
      <OverviewNotes />
      <PiecesCard />
      <LocationPanel />
      <PlanCard />
      <FactsPanel />
      <MembersPanel />
      {!!note && (
        <Panel title={t('Stückliste notu')}>
          <TrText style={WT.body}>{note}</TrText>
        </Panel>
      )}
    </>
  );
}
