/*
 * Shows the products of one series with their stock, and below them the user's own requests.
 * Everything comes from `host.data`; new requests and receipts are opened as sheets through the
 * same host, so this view keeps no state of its own. Each request carries a brief comment area,
 * for which the series host is turned into a request host.
 */
import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { ProductName } from '../base/ProductName';
import { approxPieces, isPieces } from '../base/quantities';
import type { SerialProduct, StockRequest } from '../base/records';
import { Comments } from './Comments';
import { requestHost } from './host';
import { progressText, toneOf, wantedTexts } from './rules';

/** What there is on stock, and what the user has asked for. */
export function PublicView({ host }: { host: SeriesHost }) {
  // `can_request` decides two things: whether the button for a new request is there, and which
  // text stands in an empty list of requests, 'my_empty' or 'my_empty_ro'.
  const { sp, products, requests, can_request } = host.data;
  return (
    <>
      {!!sp.description && <TrText style={WT.body}>{sp.description}</TrText>}
      {can_request && (
        <Row>
          <Button kind="pri" icon="plus" title={wt('p5.ser.req_new')} onPress={() => host.openSheet({ k: 'new' })} />
        </Row>
      )}
      <Panel flush>
        {products.map((product, place) => (
          <Stock key={product.id} product={product} isLast={place === products.length - 1} />
        ))}
        {!products.length && <EmptyList none={wt('p5.ser.no_products')} noMatch={null} done={null} />}
      </Panel>
      <Panel flush title={`${wt('p5.ser.my_reqs')}  ${requests.length}`}>
        <FirstRows
          rows={requests}
          draw={request => <OwnRequest key={request.id} {...{ host, request }} isLast={request === requests.at(-1)} />}
        />
        {!requests.length && (
          <EmptyList none={wt(can_request ? 'p5.ser.my_empty' : 'p5.ser.my_empty_ro')} noMatch={null} done={null} />
        )}
      </Panel>
    </>
  );
}

/**
 * Goods counted in pieces are rounded to whole numbers and other units get up to two decimals. The
 * line under the name adds what approxPieces makes of the same stock.
 */
function Stock({ product, isLast }: { product: SerialProduct; isLast: boolean }) {
  const { worktype_name, stock, unit, unit_l } = product;
  return (
    <Sec last={isLast} style={styles.product}>
      <View style={styles.texts}>
        <ProductName product={product} />
        <TrText style={WT.note}>{dotted(worktype_name, approxPieces(product, stock))}</TrText>
      </View>
      <View style={styles.stock}>
        <TrText style={WT.h1}>{shortNumber(stock, isPieces(unit) ? 0 : 2)}</TrText>
        <TrText style={WT.cap}>{wt('p5.ser.u_stock', { u: unit_l })}</TrText>
      </View>
    </Sec>
  );
}

/**
 * The button for counting an arrival appears in the state 'yolda' and passes the whole request to
 * the sheet. `isLast` is found by comparing with the last of all requests, so it holds for that
 * one object and not for whichever row happens to be drawn last.
 */
function OwnRequest({ host, request, isLast }: { host: SeriesHost; request: StockRequest; isLast: boolean }) {
  const { no, need, place, st } = request;
  return (
    <Sec last={isLast} style={styles.request}>
      <TrText style={WT.bodyB}>{no}</TrText>
      <TrText style={WT.text}>
        {dotted(...wantedTexts(request, host.data.products), wt('p5.buy.need_short', { d: fmtDM(need) }), place)}
      </TrText>
      <Row>
        <Tag tone={toneOf(request)} text={progressText(request)} style={styles.tag} />
        {st === 'yolda' && (
          <Button sm title={wt('p5.buy.recv_btn')} onPress={() => host.openSheet({ k: 'recv', request })} />
        )}
      </Row>
      <Comments isBrief host={requestHost(host)} request={request} />
    </Sec>
  );
}

/**
 * `texts` takes the free width, which keeps the figure and its unit at the right edge however long
 * the product name is.
 */
const styles = StyleSheet.create({
  product: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
  stock: { alignItems: 'flex-end' },
  request: { gap: 8 },
  tag: { alignSelf: 'center' },
});
