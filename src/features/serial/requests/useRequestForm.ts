import { fmtD } from '@/core/dates';
import { amountParse, numCheck } from '@/core/numbers';
// biome-ignore lint/plugin: it holds requests to several series, which are sent one after the other.
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { isMe } from '@/core/session/ownWork';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { readQuantity } from '../base/quantities';
import type { Place, StockRequest } from '../base/records';
import type { RequestHost, RequestProduct } from './host';
import { wantedTexts } from './rules';

/** A series that something can be asked of. */
type Offer = {
  id: number;
  code: string;
  name: string;
  location_name?: string | null;
  products: RequestProduct[];
};

/** The quantity typed for a product, in its unit: it stays while another series is looked at. */
type Typed = `typed ${number} ${number} ${string}`;
const typedOf = (series: Offer, { id, unit }: RequestProduct): Typed => `typed ${series.id} ${id} ${unit}`;

const TERMS = { need: '', place_name: '', place_address: '', note: '' };

/** Until a series and a place are chosen, the first ones count. The place 0 is a new one. */
type Form = Record<Typed, string> & typeof TERMS & { serial: number | null; place: number | null };

/** Others may go to the same place: "Tor 2 · 05.01.2027 · GP-1100 36 Stk." */
const wordsOf = (request: Pick<StockRequest, 'place' | 'need' | 'lines'>, products: readonly RequestProduct[]) =>
  dotted(request.place, fmtD(request.need), ...wantedTexts(request, products));

export type RequestFormProps = {
  host: RequestHost;
  /** The page that it belongs to. */
  of: string;
  /** At least one. */
  offers: Offer[];
  places: Place[];
  /** The first day that it can be needed by. */
  earliest: string;
};

/** What somebody wants from the stock, as it is typed, and how it is sent. */
export function useRequestForm({ host, of, offers, places, earliest }: RequestFormProps) {
  const name = useFormKey(`stock request of ${of}`);
  const { values, isDirty, edit, save, leave } = useDraft<Form>(name, {
    ...Object.fromEntries(offers.flatMap(offer => offer.products.map(product => [typedOf(offer, product), '']))),
    ...TERMS,
    serial: null,
    place: null,
  });
  const createOnce = useCreateOnce<number, { rid?: number } | undefined>(name, isDirty);
  const series = offers.find(({ id }) => id === values.serial) ?? (offers[0] as Offer);
  const place = places.find(({ id }) => id === (values.place ?? places[0]?.id));
  const typedFor = (offer: Offer) =>
    offer.products.map(product => ({ product, text: values[typedOf(offer, product)] ?? '' }));
  const typed = typedFor(series);

  /** Fails with what is still missing. */
  function checkedBody() {
    numCheck(
      typed.map(({ product, text }) => [product.code, text]),
      amountParse,
    );
    const lines = typed
      .map(({ product, text }) => ({ product_id: product.id, qty: readQuantity(product, text) ?? 0 }))
      .filter(({ qty }) => qty > 0);
    const { need, place_name, place_address, note } = values;
    if (!lines.length) throw new Error(wt('p5.ser.err.lines'));
    // A form that was left open may still have a day that is over.
    if (need < earliest) throw new Error(wt('p5.ser.err.need'));
    if (!place && !place_name.trim()) throw new Error(wt('p5.ser.err.place'));
    return {
      ...(host.seriesOf && { serial_id: series.id }),
      lines,
      need,
      place_id: place?.id ?? 0,
      place_name,
      place_address,
      note,
    };
  }

  /** `isMore`: something is typed for another series, too, which the form shows by then. */
  async function send() {
    const body = checkedBody();
    const next = offers.find(offer => offer !== series && typedFor(offer).some(({ text }) => text.trim()));
    const create = () =>
      createOnce({
        known: host.data.map(({ id }) => id),
        body: { ...body, text: wordsOf({ ...body, place: place?.name ?? body.place_name.trim() }, series.products) },
        send: () => host.send<{ rid?: number }>('create', body),
        async find(isMine) {
          const stored = (await host.look()).find(
            request => isMe(request.by) && isMine(request.id, wordsOf(request, host.productsOf(request))),
          );
          return stored && { reply: { rid: stored.id } };
        },
      });
    const own = typed.map(({ product }) => typedOf(series, product));
    const reply = await save(create, next && [...own, 'note']);
    if (reply && next) edit({ serial: next.id });
    return reply && { ...reply, isMore: !!next };
  }

  return {
    values,
    edit,
    send,
    leave,
    series,
    place,
    typed,
    type: (product: RequestProduct, text: string) => edit({ [typedOf(series, product)]: text }),
  };
}
