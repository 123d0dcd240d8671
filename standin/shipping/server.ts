import type { Pages } from '../protocol';
import { boardOf } from './board';
import { listLog } from './history';
import { loadingList } from './loadingList';
import * as packages from './packageChanges';
import { packlistActions, packlistModules } from './packlists';
import * as plans from './planChanges';
import * as receipt from './receipt';
import { withSteps } from './sentStep';
import { visit } from './visit';

/** From the plan of a lorry to what arrived on site. */
export const pages: Pages = {
  '/api/ship.php': withSteps({
    boot: c => boardOf(visit(c)),
    log_list: listLog,
    cap_save: plans.saveCapacity,
    plan_save: plans.savePlan,
    plan_delete: plans.deletePlan,
    plans: plans.choosePlan,
    plan_add: plans.addToPlan,
    plan_remove: plans.takeOffPlan,
    create: packages.createPackage,
    send: packages.sendPackage,
    unsend: packages.unsendPackage,
    delete: packages.deletePackage,
    cancel: packages.cancelPackage,
    unpack: packages.unpackPart,
    receive: receipt.receivePackage,
    unreceive: receipt.takeBackReceipt,
    missing: receipt.reportMissing,
    late: receipt.rest,
    resend: receipt.sendAgain,
  }),
  '/api/app_modules.php': withSteps(packlistModules),
  '/api.php': withSteps(packlistActions),
  '/ladeliste.php': loadingList,
};
