import type { PageHost } from '@/core/data/host';
import type { SeriesHost } from '../base/host';
import type { RequestLine, SerialProduct, StockRequest } from '../base/records';

export type RequestProduct = Pick<SerialProduct, 'id' | 'code' | 'name' | 'unit' | 'unit_l' | 'stock'>;

/** What the page of a series and that of a project each give the parts that both are built from. */
export type RequestHost = PageHost<StockRequest[]> & {
  productsOf: (request: StockRequest) => RequestProduct[];
  /** Where requests of several series stand side by side. */
  seriesOf?: (request: StockRequest) => { code: string } | undefined;
  /** Its page, with this one chosen. */
  hrefOf: (request: StockRequest) => string;
  mayComment: boolean;
};

export const requestHost = ({ sid, data: boot, look, send, ...page }: SeriesHost): RequestHost => ({
  ...page,
  data: boot.requests,
  look: async () => (await look()).requests,
  send: <R extends object>(deed: string | (() => Promise<R>), body?: object) =>
    send<R>(typeof deed === 'string' ? `req_${deed}` : deed, body),
  productsOf: () => boot.products,
  hrefOf: ({ id }) => `/seri_uretim.php?pid=0&id=${sid}&v=req&r=${id}`,
  mayComment: true,
});

/** What a line asks for; of a product that is gone only the number is known. */
export function productIn(products: readonly RequestProduct[], { product_id }: RequestLine): RequestProduct {
  const id = Number(product_id);
  return products.find(product => Number(product.id) === id) ?? { id, code: `#${product_id}`, name: '', stock: 0 };
}
