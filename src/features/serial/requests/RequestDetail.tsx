/*
 * Shows one request in full: its steps, its state in words, the place, the lines, the comments and
 * the history. What differs between pages comes in as `head` and `deeds`, so the detail decides
 * nothing about rights. Deeds and comments stand inside a PlaceCtx with the link to this request,
 * so what they contain can refer to the request and not just to the page.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { PlaceCtx } from '@/core/frontPage';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { History } from '@/kit/History';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { ProductName } from '../base/ProductName';
import { productQuantity } from '../base/quantities';
import type { RequestLine, StockRequest } from '../base/records';
import { Comments } from './Comments';
import { productIn, type RequestHost, type RequestProduct } from './host';
import { infoText, isShipped, lineText } from './rules';
import { Steps } from './Steps';

type Props = {
  host: RequestHost;
  request: StockRequest;
  /**
   * Affects the wording of the state alone, by way of infoText.
   */
  isShop?: boolean;
  /** The user has chosen it, or a link names it: on a phone it stands below the list. */
  isWanted: boolean;
  /** Above the place of delivery. */
  head?: ReactNode;
  /** What can be done with it. */
  deeds?: ReactNode;
};

/** Everything about a request. */
export function RequestDetail({ host, request, isShop, isWanted, head, deeds }: Props) {
  const { no, by, need, place, place_address, note, lines, hist } = request;
  // Fetched once for the request; each line then finds its own product in this list through
  // productIn.
  const products = host.productsOf(request);
  return (
    <View ref={useRevealed(isWanted)}>
      <Panel
        title={dotted(host.seriesOf?.(request)?.code, no, by)}
        lead={wt('p5.buy.need_short', { d: fmtD(need) })}
        bodyStyle={styles.body}
      >
        <Steps state={request.st} />
        <TrText style={WT.bodyB}>{infoText(request, isShop)}</TrText>
        {head}
        <NamedLine label={wt('p5.ser.place')} name={place} more={place_address} note={note} />
        {lines.map((line, i) => (
          <Line key={i} {...{ request, line }} product={productIn(products, line)} />
        ))}
        <PlaceCtx value={host.hrefOf(request)}>
          {deeds}
          <Comments {...{ host, request }} />
        </PlaceCtx>
        <View>
          <TrText style={WT.h3}>{wt('p5.buy.hist')}</TrText>
          <History lines={hist.map(({ text, at }) => ({ what: text, when: at }))} />
        </View>
      </Panel>
    </View>
  );
}

/**
 * `more` and `note` may be null, missing or empty, and then their separator is left out as well.
 */
type NamedProps = { label: string; name: string; more?: string | null; note?: string | null };

/** "Deliver to: Hall 3, gate 2 · Osthafenstraße 14" */
export const NamedLine = ({ label, name, more, note }: NamedProps) => (
  <TrText style={WT.body}>
    {`${label}: `}
    <TrText style={WT.bodyB}>{name}</TrText>
    {!!more && ` · ${more}`}
    {!!note && <TrText style={{ color: W.mut }}>{` · ${note}`}</TrText>}
  </TrText>
);

/**
 * The request is needed beside the line because its state decides what the line says.
 */
type LineProps = { request: StockRequest; line: RequestLine; product: RequestProduct };

function Line({ request, line, product }: LineProps) {
  // `isMissing` has three values: true colours the text red, false gives it the colour for fine,
  // and undefined leaves it plain because the text says nothing about cover.
  const { text, isMissing } = lineText(request, line, product);
  // Once the request has been shipped, the present stock no longer says anything about it, so the
  // value is false and no figure is built.
  const stock = !isShipped(request) && `${wt('p5.ser.in_stock_c')}: ${productQuantity(product, product.stock)}`;
  return (
    <View style={styles.line}>
      <ProductName product={product} />
      <TrText style={WT.text}>{dotted(`${wt('p5.ser.wanted')}: ${productQuantity(product, line.qty)}`, stock)}</TrText>
      {!!text && (
        <TrText style={[WT.text, isMissing !== undefined && { color: isMissing ? W.red : W.ok }]}>{text}</TrText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 14 },
  line: { gap: 1, paddingLeft: 10, borderLeftWidth: 2, borderLeftColor: W.ln },
});
