import { today } from '@/core/dates';
import { dotted } from '@/core/texts';
import type { SeriesHost } from '../base/host';
import { seriesDesk } from './desk';
import { RequestSheet } from './RequestSheet';

type Props = { host: SeriesHost; onClose: () => void };

/** Asks for something from the stock of this series. */
export function NewRequest({ host, onClose }: Props) {
  const { sp, products, places } = host.boot;
  return (
    <RequestSheet
      desk={seriesDesk(host)}
      of={`series ${sp.id}`}
      sub={dotted(sp.code, sp.name)}
      offers={[{ ...sp, products }]}
      places={places}
      earliest={today()}
      onClose={onClose}
    />
  );
}
