import { today } from '@/core/dates';
import { dotted } from '@/core/texts';
import type { SeriesHost } from '../base/host';
import { requestHost } from './host';
import { RequestSheet } from './RequestSheet';

type Props = { host: SeriesHost; onClose: () => void };

/** Asks for something from the stock of this series. */
export function NewRequest({ host, onClose }: Props) {
  const { sp, products, places } = host.data;
  return (
    <RequestSheet
      host={requestHost(host)}
      of={`series ${sp.id}`}
      sub={dotted(sp.code, sp.name)}
      offers={[{ ...sp, products }]}
      places={places}
      earliest={today()}
      onClose={onClose}
    />
  );
}
