import type { InspCtx, InspSheet } from '../context';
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
export function Sheets({ ctx, open }: { ctx: InspCtx; open: InspSheet }) {
  switch (open.sheet) {
    case 'do': {
      const Do = open.inspection.is_area ? DoArea : DoPart;
      return <Do key={open.inspection.id} ctx={ctx} inspection={open.inspection} />;
    }
    case 'start':
      return <StartArea ctx={ctx} />;
    case 'part':
      return <StartPart ctx={ctx} preset={open.preset} />;
    case 'assign':
      return <Assign ctx={ctx} pid={open.pid} />;
    case 'report':
      return <ResultSheet ctx={ctx} inspection={open.inspection} />;
    case 'manage':
      return <ManageSheet ctx={ctx} inspections={open.inspections} operation={open.operation} />;
    case 'bulkPass':
      return <BulkPassSheet ctx={ctx} inspections={open.inspections} />;
    case 'lists':
      return <ListsSheet ctx={ctx} />;
  }
}
