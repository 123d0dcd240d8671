import { fmtDM } from '@/core/dates';
import { asNumber, toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { productQuantity } from '../base/quantities';
import type { RequestLine, StockRequest } from '../base/records';
import { productIn, type RequestProduct } from './host';

/** Packed: its goods are no longer on stock. */
export const isShipped = ({ st }: StockRequest) => st === 'hazir' || st === 'yolda' || st === 'teslim';

export const isOpen = ({ st }: StockRequest) => st !== 'teslim' && st !== 'iptal';

/** Whether all that it asks for can be packed now. */
export const isCovered = ({ lines }: StockRequest, products: readonly RequestProduct[]) =>
  lines.every(line => toNumber(productIn(products, line).stock) >= toNumber(line.qty) - 0.001);

const TONES: Partial<Record<string, string>> = { teslim: 'done', yeni: 'soon', iptal: 'mut' };

export const toneOf = ({ st }: StockRequest) => TONES[st] ?? 'prog';

/** For the workshop. */
export const stateText = ({ st }: StockRequest) => wt(`p5.ser.q.${st}`) || st;

/** For whoever has asked: also when it is ready, or arrives. */
export function progressText(request: StockRequest): string {
  const { st, plan, eta, pk } = request;
  return wt(`p5.ser.q.mine.${st}`, { d: fmtDM(st === 'plan' ? plan : eta), pk }) || stateText(request);
}

/** The same in a sentence. */
export function infoText({ st, plan, eta, need, pk }: StockRequest, isShop = false): string {
  const d = fmtDM(st === 'plan' ? plan : eta);
  if (st === 'iptal') return wt('p5.ser.q.iptal');
  if (st === 'plan') {
    const isLate = !!plan && plan > need;
    return dotted(wt('p5.ser.info.plan', { d, n: fmtDM(need) }), isLate && wt('p5.ser.later_than_need'));
  }
  if (st === 'hazir' || st === 'yolda' || st === 'teslim') return wt(`p5.ser.info.${st}`, { d, pk });
  return wt(isShop ? 'p5.ser.info.new_shop' : 'p5.ser.info.new');
}

/** "GP-1100 36 Stk." of each line. */
export const wantedTexts = ({ lines }: Pick<StockRequest, 'lines'>, products: readonly RequestProduct[]) =>
  lines.map(line => {
    const product = productIn(products, line);
    return `${product.code} ${productQuantity(product, line.qty)}`;
  });

/** How far a line is. */
export function lineText({ st, pk }: StockRequest, line: RequestLine, product: RequestProduct) {
  const { qty } = line;
  if (st === 'hazir') return { text: wt('p5.ser.packed', { pk }) };
  if (st === 'yolda') return { text: wt('p5.ser.onway', { pk }) };
  if (st === 'teslim') {
    const got = asNumber(line.got);
    const isShort = got !== null && got < toNumber(qty);
    return {
      text: isShort
        ? wt('p5.recv.came_of', { a: shortNumber(got), b: productQuantity(product, qty) })
        : wt('p5.ser.q.teslim'),
    };
  }
  if (st === 'iptal') return { text: '' };
  const missing = rounded(toNumber(qty) - toNumber(product.stock), 2);
  return missing > 0
    ? { text: wt('p5.ser.to_make', { n: productQuantity(product, missing) }), isMissing: true }
    : { text: wt('p5.ser.stock_ok'), isMissing: false };
}
