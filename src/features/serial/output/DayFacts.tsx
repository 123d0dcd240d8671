import { fmtDM } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Link } from '@/kit/Link';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { productQuantity } from '../base/quantities';
import type { StockRequest } from '../base/records';

const hoursText = (hours: unknown) => `${shortNumber(toNumber(hours), 1)} ${wt('p5.ser.h')}`;

/** The hours of the day that are booked already. */
export function BookedHours({ host: { data: boot, go } }: { host: SeriesHost }) {
  const hours = boot.day?.hours ?? {};
  const booked = boot.products.filter(({ id }) => toNumber(hours[id]));
  const total = `${wt('p5.buy.total')} ${hoursText(sum(Object.values(hours), toNumber))}`;
  return (
    <Panel bodyStyle={{ gap: 8 }}>
      <TrText style={WT.note}>
        <TrText style={WT.bodyB}>{wt('p5.ser.hours_today')}</TrText>{' '}
        {booked.length
          ? dotted(...booked.map(({ id, code }) => `${code} ${hoursText(hours[id])}`), total)
          : wt('p5.ser.no_hours')}
      </TrText>
      <Link onPress={() => go('puantaj', { d: boot.date ?? '' })}>{wt('p5.ser.enter_hours')}</Link>
    </Panel>
  );
}

const SHOWN = 4;

/** What the workshop is asked for, each with a link to it. */
export function OpenRequests({ host: { data: boot, go } }: { host: SeriesHost }) {
  const { open_req, products } = boot;
  if (!open_req.length) return null;

  const wanted = ({ lines, need }: StockRequest) => {
    const texts = lines.map(({ product_id, qty }) => {
      const product = products.find(({ id }) => id === Number(product_id)) ?? { code: `#${product_id}`, unit: '' };
      return `${product.code} ${productQuantity(product, qty)}`;
    });
    return dotted(texts.join(', '), wt('p5.buy.need_short', { d: fmtDM(need) }));
  };

  return (
    <Panel title={wt('p5.ser.open_reqs', { n: open_req.length })} compactHeader>
      {open_req.slice(0, SHOWN).map((request, i) => (
        <RowLink
          key={request.id}
          isFirst={!i}
          title={request.no}
          sub={wanted(request)}
          subLines={2}
          onPress={() => go('req', { r: String(request.id) })}
        />
      ))}
    </Panel>
  );
}
