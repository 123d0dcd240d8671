import { decimalParse } from '@/core/numbers';

/** What a truck carries, as typed: nothing carries a thousand tonnes, so a point always begins the decimals. */
export const shippingTon = (text: string) => decimalParse(text.replace(/\s/g, '')) || null;
