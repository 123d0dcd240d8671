import { toNumber } from '@/core/figures';
import { keysOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { TrText } from '@/ui/TrText';
import { poolTypeName } from '../../model/rules';
import { switchType } from '../deeds';
import type { PoolHost } from '../host';
import { isUnused, type TypeUsage } from '../lookups';

type Props = { host: PoolHost; code: string; usage: TypeUsage; onClose: () => void };

const OTHER_USES = { reqs: 'pl.t_u_reqs', trainings: 'pl.t_u_tr', requests: 'pl.t_u_req', history: 'pl.t_u_hist' };

/** A type of certificate that somebody has, or that stands anywhere else, is only taken out of use. */
export function DropTypeSheet({ host, code, usage, onClose }: Props) {
  const isOff = host.data.cert_types_off.some(type => type.code === code);
  const canDelete = isUnused(usage);
  const holders = usage.people ?? [];
  const uses = keysOf(OTHER_USES).filter(use => toNumber(usage[use]));
  const run = async (wanted: 'on' | 'off' | 'gone') => {
    await switchType(host, code, wanted);
    onClose();
  };
  const actions: SheetAction[] = [
    { label: wt(isOff ? 'pl.t_on' : 'pl.t_off'), primary: !canDelete, onPress: () => run(isOff ? 'on' : 'off') },
  ];
  if (canDelete) actions.unshift({ label: wt('pl.t_del'), kind: 'danger', onPress: () => run('gone') });
  return (
    <Sheet visible title={wt('pl.t_del_t', { n: poolTypeName(host.data, code) })} onClose={onClose} actions={actions}>
      <TrText style={WT.body}>
        {wt(canDelete ? 'pl.t_unused_b' : isOff ? 'pl.t_used_b_off' : 'pl.t_used_b', { k: holders.length })}
      </TrText>
      {uses.length > 0 && (
        <TrText style={WT.text}>
          {wt('pl.t_used_other', { l: uses.map(use => wt(OTHER_USES[use], { n: usage[use] })).join(', ') })}
        </TrText>
      )}
      <LongRows
        rows={holders}
        draw={({ id, name, company, active }, place) => (
          <RowLink
            key={id}
            isFirst={!place}
            title={name}
            sub={dotted(company, !active && wt('pl.inactive'))}
            onPress={() => host.show(id)}
          />
        )}
      />
    </Sheet>
  );
}
