import type { Pages } from '../protocol';
import { board } from './board/board';
import { workUnit } from './detail';
import { workDone, workRows } from './entry';
import { workLog } from './log';
import { savePieces } from './pieces';
import { locationMap, openMap } from './places';
import { takeIntoScope } from './scope';
import { fillShares, weights } from './shares';
import { workSheet } from './sheet';

/** What is recorded of the work on parts. */
export const pages: Pages = {
  '/api/work.php': {
    get: workDone,
    rows: workRows,
    unit: workUnit,
    units_save: savePieces,
    scope_in: takeIntoScope,
    pay_fill: fillShares,
    loc_map: locationMap,
    log: workLog,
    sheet: workSheet,
  },
  '/api/awform.php': board,
  '/api/qual.php': { open_map: openMap },
  '/api/steps.php': weights,
};
