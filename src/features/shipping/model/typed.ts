import { amountParse } from '@/core/numbers';

/** What a truck carries, as typed. */
export const shippingTon = (text: string) => amountParse(text) || null;
