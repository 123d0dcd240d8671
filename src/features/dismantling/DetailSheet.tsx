import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { profileKey } from '@/features/library/profiles';
import { Fact, FactList } from '@/kit/Fact';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import type { DismantlingRow } from './records';
import { photoOf } from './requests';
import { pastText, perMetre, stateText } from './rules';

type Props = { pid: number; row: DismantlingRow; onClose: () => void };

/** An entry, for whoever may only read the log. */
export function DetailSheet({ pid, row, onClose }: Props) {
  const { d, pos, pos_auto, profile, lib, len, qty, kg, kg_m, note, photo } = row;
  const isOtherName = !!lib && profileKey(lib) !== profileKey(profile);
  const weight = `${numberText(kg, 1)} kg`;
  return (
    <Sheet visible title={wt('dm.detail')} sub={pos} onClose={onClose}>
      <FactList>
        <Fact half label={wt('dm.col_date')} value={fmtD(d)} />
        <Fact half label={wt('dm.col_pos')} value={pos_auto ? `${pos} (${wt('dm.pos_auto')})` : pos} />
        <Fact label={wt('dm.col_prof')} value={dotted(profile, isOtherName && lib)} />
        <Fact half label={wt('dm.col_len')} value={toNumber(len) ? numberText(len) : ''} />
        <Fact half label={wt('dm.col_qty')} value={numberText(qty)} />
        <Fact label={wt('dm.col_kg')} value={toNumber(kg_m) ? `${weight} (${perMetre(kg_m)} kg/m)` : weight} />
        <Fact label={wt('dm.col_state')} value={stateText(row)} />
        {!!note && <Fact label={wt('common.note')} value={note} />}
      </FactList>
      {!!photo && <Thumbs photos={[{ uri: photoOf(pid, row) }]} />}
      <TrText style={WT.note}>{pastText(row)}</TrText>
    </Sheet>
  );
}
