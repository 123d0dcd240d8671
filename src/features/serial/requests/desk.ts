import type { SeriesHost } from '../base/host';
import type { RequestLine, SerialProduct, StockRequest } from '../base/records';

export type RequestProduct = Pick<SerialProduct, 'id' | 'code' | 'name' | 'unit' | 'unit_l' | 'stock'>;

/** What the page of a series and that of a project each give the parts that both are built from. */
export type RequestDesk = {
  requests: StockRequest[];
  /** The same afresh. */
  look: () => Promise<StockRequest[]>;
  send: <Reply = object>(deed: 'create' | 'receive' | 'comment', body: object) => Promise<Reply | undefined>;
  tell: (text: string) => void;
  productsOf: (request: StockRequest) => RequestProduct[];
  /** Where requests of several series stand side by side. */
  seriesOf?: (request: StockRequest) => { code: string } | undefined;
  mayComment: boolean;
};

export const seriesDesk = ({ boot, query, send, tell }: SeriesHost): RequestDesk => ({
  requests: boot.requests,
  look: async () => (await query.look()).requests,
  send: (deed, body) => send(`req_${deed}`, body),
  tell,
  productsOf: () => boot.products,
  mayComment: true,
});

/** What a line asks for; of a product that is gone only the number is known. */
export function productIn(products: readonly RequestProduct[], { product_id }: RequestLine): RequestProduct {
  const id = Number(product_id);
  return products.find(product => Number(product.id) === id) ?? { id, code: `#${product_id}`, name: '', stock: 0 };
}
