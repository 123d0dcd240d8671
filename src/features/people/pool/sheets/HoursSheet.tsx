import { fmtD } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { LongRows } from '@/kit/LongRows';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { Person } from '../../model/records';
import { leaveCompany } from '../deeds';
import type { PoolHost } from '../host';
import type { HoursRow } from '../lookups';

type Props = { host: PoolHost; person: Person; rows: HoursRow[]; onClose: () => void };

/** Why somebody can't be deleted: he has booked hours. */
export function HoursSheet({ host, person, rows, onClose }: Props) {
  const hours = sum(rows, ({ h }) => toNumber(h));

  async function leave() {
    if (await leaveCompany(host, person)) onClose();
  }

  function open({ pid, area, d }: HoursRow) {
    onClose();
    openHref(`/puantaj.php?pid=${pid}&area=${area}&date=${d}`);
  }

  return (
    <Sheet
      visible
      title={wt('pl.hours_t')}
      sub={person.name}
      onClose={onClose}
      actions={person.active ? [{ label: wt('pl.leave_btn'), primary: true, onPress: leave }] : []}
    >
      <TrText style={WT.body}>{wt('pl.hours_b', { n: person.name, k: rows.length, h: numberText(hours, 1) })}</TrText>
      <TrText style={WT.note}>{wt('pl.hours_h')}</TrText>
      <LongRows
        rows={rows}
        draw={(row, place) => (
          <RowLink
            key={place}
            isFirst={!place}
            title={dotted(fmtD(row.d), row.proj)}
            sub={dotted(
              wt(row.area === 'shop' ? 'pl.hours_shop' : 'pl.hours_site'),
              `${numberText(row.h, 1)} ${wt('pl.hours_u')}`,
              row.ro && wt('pl.hours_ro'),
            )}
            onPress={() => open(row)}
          />
        )}
      />
    </Sheet>
  );
}
