import { store } from '../store';
import type { Purchase } from './records';
import { samplePurchases } from './sample';

/** The requests of a project, the oldest first. */
export const purchases = store((_, pid: number) => samplePurchases(pid));

/** Somebody still waits for it. */
export const isUnderWay = ({ st }: Purchase) => ['req', 'quote', 'appr', 'ord'].includes(st);
