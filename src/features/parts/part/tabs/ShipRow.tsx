import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { dotted, t } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { usePart } from '../host';
import { ListRow } from '../kit';
import type { PartShipRef } from '../records';
import { PART_SHIP_STATES } from '../tables';
import { listName } from './words';

/** A shipping or coating list that the part is on. */
export function ShipRow({ list, first }: { list: PartShipRef; first?: boolean }) {
  const { data: detail } = usePart();
  const { no, name, ship_date, return_date, truck, firm, status, n } = list;
  const [label, tone] = PART_SHIP_STATES[status ?? ''] ?? [status || '—'];
  return (
    <ListRow
      first={first}
      id={listName(list)}
      title={no && name}
      sub={dotted(
        fmtD(ship_date),
        truck,
        firm,
        !!return_date && t('dönüş {date}', { date: fmtD(return_date) }),
        detail.unit.kind === 'group' && t('{n} poz', { n: toNumber(n) }),
      )}
      right={<Tag tone={tone} text={t(label)} />}
    />
  );
}
