import { PlanPicker } from '@/features/shipping/forms/PlanPicker';
import type { ShippingBoot } from '@/features/shipping/records';
import { sendNew } from './sendNew';

type Props = {
  pid: number;
  /** "pos:p12", "group:g3" */
  keys: readonly string[];
  /** The only one to go; without it all that are ready. */
  piece?: number;
  onClose: () => void;
  onDone: (message: string) => void;
};

/** Puts parts on a truck, from the screens of the workshop. */
export const WorkShipForm = ({ pid, keys, piece, onClose, onDone }: Props) => (
  <PlanPicker
    pid={pid}
    request={{ keys: [...keys], n: piece ? 1 : null, early: 0, from: null }}
    onAssign={body =>
      sendNew<Pick<ShippingBoot, 'result'>>(
        `/api/ship.php?a=plan_add&pid=${pid}`,
        { ...body, lean: 1 },
        `${keys} ${piece}`,
      )
    }
    onClose={onClose}
    onDone={onDone}
  />
);
