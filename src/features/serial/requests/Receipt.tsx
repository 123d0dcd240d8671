/*
 * Opens ReceiptSheet from a series page by turning the series host into a request host.
 */
import type { SeriesHost } from '../base/host';
import type { StockRequest } from '../base/records';
import { requestHost } from './host';
import { ReceiptSheet } from './ReceiptSheet';

type Props = { host: SeriesHost; onClose: () => void; request: StockRequest };

export const Receipt = ({ host, ...sheet }: Props) => <ReceiptSheet host={requestHost(host)} {...sheet} />;
