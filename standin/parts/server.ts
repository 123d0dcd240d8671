import type { Pages } from '../protocol';
import { part } from './changes';
import { defects } from './defects';
import { deleteList, deletePositions, listImports } from './lists';
import { listRevisions } from './revisions';

/** The page of a part and the bill of materials. */
export const pages: Pages = {
  '/api/part.php': part,
  '/api/app_modules.php': defects,
  '/api/partrev.php': { list: listRevisions },
  '/api.php': {
    steel_rev_list: listImports,
    steel_delete_positions: deletePositions,
    steel_delete_stueckliste: deleteList,
  },
};
