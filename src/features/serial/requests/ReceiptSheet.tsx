/*
 * Lets the user enter what has arrived for each line of a request and stores it as received. The
 * typed amounts live in a draft named after the request; on saving they are checked, missing ones
 * are confirmed as zero, and the result is sent through asSeen, which gets the shown data and a
 * way to look again.
 */
import { asSeen } from '@/core/asSeen';
import { confirm } from '@/core/dialogs';
import { asNumber, toNumber } from '@/core/figures';
import { amountParse, amountText, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { AlertBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { productQuantity, readQuantity } from '../base/quantities';
import type { StockRequest } from '../base/records';
import { productIn, type RequestHost } from './host';
import { QuantityRow } from './QuantityRow';
import { infoText } from './rules';

type Props = { host: RequestHost; request: StockRequest; onClose: () => void };

/** Counts what has arrived of a request. */
export function ReceiptSheet({ host, request, onClose }: Props) {
  const { id, no, pk } = request;
  // Serves the list on screen and a freshly read one alike. It gives undefined once the request is
  // gone.
  const find = (requests: StockRequest[]) => requests.find(each => each.id === id);
  // The current state of the request, as against the one the sheet was opened with. If it is gone,
  // the old lines stay readable, but there is no button to save.
  const now = find(host.data);
  const { lines } = now ?? request;
  const isOnWay = now?.st === 'yolda';
  // Each field starts with the amount already counted, otherwise with the amount asked for: 40
  // wanted and nothing counted gives 40. A counted 0 stays 0, because `??` gives way to null and
  // undefined alone.
  const { values, edit, save, leave } = useDraft<Record<string, string>>(
    `stock receipt ${id}`,
    Object.fromEntries(lines.map(({ product_id, qty, got }) => [product_id, amountText(got ?? qty)])),
  );
  const title = wt('p5.buy.recv_title', { no });
  // Here `got` is replaced by what the field now says, and is null where no amount can be read
  // from it.
  const counted = lines.map(line => {
    const product = productIn(now ? host.productsOf(now) : [], line);
    const text = values[line.product_id] ?? '';
    return { ...line, product, text, all: productQuantity(product, line.qty), got: readQuantity(product, text) };
  });

  async function receive() {
    numCheck(
      counted.map(({ product, text }) => [product.code, text]),
      amountParse,
    );
    // An empty field would be stored as 0, so each one is listed as "0 of all" and has to be
    // confirmed. Declining returns before anything is sent and leaves the sheet open.
    const empty = counted.filter(({ got }) => got === null);
    const nothing = empty.map(({ product, all }) => `${product.code}: ${wt('p5.recv.came_of', { a: 0, b: all })}`);
    if (empty.length && !(await confirm(`${title}?`, nothing.join('\n'), wt('common.save')))) return;

    // Keyed by product: 36 counted of product 7 is sent as `{ 7: 36 }`.
    const got = Object.fromEntries(counted.map(line => [line.product_id, line.got ?? 0]));
    const done = await save(() =>
      asSeen({
        shown: host.data,
        look: host.look,
        // Reduces a reading to what matters for this deed, so a new comment makes no difference
        // while a changed state, count or ordered amount does. A missing request gives no state
        // and empty lists instead of failing.
        read(requests) {
          const { st, lines = [] } = find(requests) ?? {};
          const got = Object.fromEntries(lines.map(line => [line.product_id, asNumber(line.got)]));
          return { st, got, asked: lines.map(({ qty }) => toNumber(qty)) };
        },
        wanted: { st: 'teslim', got },
        send: () => host.send('receive', { rid: id, got }),
      }),
    );
    // Without a result the sheet stays open with its figures, and no success is reported.
    if (done === undefined) return;
    onClose();
    host.tell(wt('p5.buy.recv_ok'));
  }

  return (
    <Sheet
      visible
      title={title}
      sub={pk ?? ''}
      onClose={() => leave(onClose)}
      actions={isOnWay ? [{ label: wt('common.save'), primary: true, onPress: receive }] : []}
    >
      {!isOnWay && <AlertBox>{now ? infoText(now) : t('Bu kayıt artık yok.')}</AlertBox>}
      <TrText style={WT.note}>{wt('p5.ser.recv_hint')}</TrText>
      {counted.map(({ product_id, product, text, all }) => (
        <QuantityRow
          key={product_id}
          product={product}
          unit={`/ ${all}`}
          a11y={`${product.code}: ${wt('p5.recv.came')}`}
          value={text}
          onChange={typed => edit({ [product_id]: typed })}
        />
      ))}
    </Sheet>
  );
}
