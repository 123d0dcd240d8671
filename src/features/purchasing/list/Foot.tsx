import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { printHtml } from '@/shell/links/printHtml';
import type { PurchaseBoot } from '../records';
import { listOrderHtml } from './orderDocument';

/** Under the orders. All projects together have no goods receipt. */
export const Foot = ({ boot, onReceipt }: { boot: PurchaseBoot; onReceipt?: () => void }) => (
  <Row>
    {onReceipt && <Button title={wt('p5.recv.title')} onPress={onReceipt} />}
    <Button
      icon="doc"
      title={wt('p5.buy.order_pdf')}
      onPress={() => printHtml({ html: listOrderHtml(boot), title: wt('p5.buy.order_pdf') })}
    />
  </Row>
);
