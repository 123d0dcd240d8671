import { decide } from '@/core/decide';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from './host';
import { quantities } from './quantities';
import type { SeriesBoot } from './records';

/** The series, with what it leaves behind. */
const seriesIn = (boot: SeriesBoot) => ({
  ...boot.sp,
  stock: stockOf(boot),
  // The setup has their number, the costs have them all.
  requests: toNumber(boot.setup?.open_req) + boot.open_req.length,
});

const stockOf = ({ products }: SeriesBoot) => quantities(products.map(({ stock, unit }) => [stock, unit]));

/** Ends a series: the question names what is still on stock. */
export function CloseSheet({ host, onClose }: { host: SeriesHost; onClose: () => void }) {
  const { data: boot, look, send, tell } = host;

  async function close() {
    await decide({
      shown: seriesIn(boot),
      look: async () => seriesIn(await look()),
      find: now => now,
      wanted: { status: 'closed' },
      send: () => send('close', {}),
    });
    onClose();
    tell(wt('p5.ser.closed_ok'));
  }

  return (
    <Sheet
      visible
      title={wt('p5.ser.close')}
      onClose={onClose}
      actions={[{ label: wt('p5.ser.close'), primary: true, onPress: close }]}
    >
      <TrText style={WT.body}>{wt('p5.ser.close_q', { n: stockOf(boot) })}</TrText>
    </Sheet>
  );
}
