import { cashPaper } from '../finance/cashPlan/paper';
import { pnlPaper } from '../finance/profitAndLoss/paper';
import { page } from '../pages';
import type { Actions, Pages } from '../protocol';
import { getAll } from './base';
import { projectReport } from './pages';
import * as parts from './parts';
import { keepSnapshot, productivity, progressHistory, saveProgress } from './progress';

const steelActions: Actions = {
  steel_get_all: getAll,
  steel_save_progress: saveProgress('pos'),
  steel_save_group_progress: saveProgress('group'),
  steel_productivity: productivity,
  steel_progress_history: progressHistory,
  steel_tracking_snapshot: keepSnapshot,
  steel_save_positions: parts.savePositions,
  steel_save_group: parts.saveGroup,
  steel_save_product_types: parts.saveTypes,
  steel_reclassify_types: parts.reclassify,
  steel_assign_stage: parts.assignStage,
  steel_apply_rozuve: parts.applyRozuve,
  steel_save_stueckliste: parts.saveList,
};

/** The steel of projects: parts, progress and the board. */
export const pages: Pages = {
  '/api.php': steelActions,
  '/project.php'(c) {
    const tab = c.req.query('tab') ?? '';
    if (tab === 'budget') return cashPaper(c);
    if (tab === 'pnl') return pnlPaper(c);
    return /^(prog|verim)$/.test(tab) ? projectReport(c) : page(c, 'in_app');
  },
};
