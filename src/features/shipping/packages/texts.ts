import { wt } from '@/core/server/webDict';
import { shippingDate } from '../model/formats';
import type { ShippingPackage } from '../records';

/** When it came and who received it; until then, when it will probably come. */
export const arrivalText = ({ st, eta, received_at, received_by }: ShippingPackage) =>
  st === 'done'
    ? wt('p5.ship.got', { d: shippingDate(received_at, true), who: received_by || '—' })
    : wt('p5.ship.eta', { d: shippingDate(eta) });
