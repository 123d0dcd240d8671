import type { InspectionsHost, InspSheet } from '../host';
import { DoArea } from '../results/DoArea';
import { DoPart } from '../results/DoPart';
import { Assign } from '../start/Assign';
import { StartArea } from '../start/StartArea';
import { StartPart } from '../start/StartPart';
import { BulkPassSheet } from './BulkPassSheet';
import { ListsSheet } from './ListsSheet';
import { ManageSheet } from './ManageSheet';
import { ResultSheet } from './ResultSheet';

/** The sheet that lies over the list. */
export function Sheets({ host, open }: { host: InspectionsHost; open: InspSheet }) {
  switch (open.sheet) {
    case 'do': {
      const Do = open.inspection.is_area ? DoArea : DoPart;
      return <Do key={open.inspection.id} host={host} inspection={open.inspection} />;
    }
    case 'start':
      return <StartArea host={host} />;
    case 'part':
      return <StartPart host={host} preset={open.preset} />;
    case 'assign':
      return <Assign host={host} pid={open.pid} />;
    case 'report':
      return <ResultSheet host={host} inspection={open.inspection} />;
    case 'manage':
      return <ManageSheet host={host} inspections={open.inspections} operation={open.operation} />;
    case 'bulkPass':
      return <BulkPassSheet host={host} inspections={open.inspections} />;
    case 'lists':
      return <ListsSheet host={host} />;
  }
}
