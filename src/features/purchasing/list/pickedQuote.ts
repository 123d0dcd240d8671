import type { PurchaseRow } from '../records';

export const pickedQuote = ({ quotes, pick }: PurchaseRow) => quotes.find(({ id }) => id === pick);
