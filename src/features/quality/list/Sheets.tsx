import type { InspCtx, InspSheet } from '../context';
import { BulkPassSheet } from './BulkPassSheet';
import { ListsSheet } from './ListsSheet';
import { ManageSheet } from './ManageSheet';
import { ResultSheet } from './ResultSheet';

/** The sheet that lies over the list. */
export function Sheets({ ctx, open }: { ctx: InspCtx; open: InspSheet }) {
  switch (open.sheet) {
    case 'report':
      return <ResultSheet ctx={ctx} inspection={open.inspection} />;
    case 'manage':
      return <ManageSheet ctx={ctx} inspections={open.inspections} operation={open.operation} />;
    case 'bulkPass':
      return <BulkPassSheet ctx={ctx} inspections={open.inspections} />;
    case 'lists':
      return <ListsSheet ctx={ctx} />;
    default:
      return null;
  }
}
