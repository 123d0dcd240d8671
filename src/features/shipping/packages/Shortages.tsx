import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import type { BoardCtx } from '../board/context';
import { OfferedUnit } from '../board/Offered';
import { UnitRow } from '../board/UnitRow';
import { DeedButton } from './DeedButton';
import { Arrived } from './PackageParts';
import { returnedUnits, shortUnits } from './shortages';
import { arrivalText } from './texts';

/** What didn't arrive, and what needs another truck. */
export function Shortages({ ctx }: { ctx: BoardCtx }) {
  const { boot, canPack } = ctx;
  const missing = shortUnits(boot);
  const returned = returnedUnits(boot);
  return (
    <>
      <Panel title={dotted(wt('p5.ship.miss_h'), String(missing.length))} lead={wt('p5.ship.miss_hint')}>
        <LongRows
          rows={missing}
          draw={({ pack, unit }, place) => (
            <UnitRow
              key={`${pack.id} ${unit.key}`}
              unit={unit}
              isFirst={!place}
              state={dotted(pack.no, arrivalText(pack))}
            >
              <Arrived line={unit} />
              {(boot.can.recv || boot.can.pack) && <DeedButton {...{ ctx, pack, unit }} deed="late" />}
              {canPack && <DeedButton {...{ ctx, pack, unit }} deed="resend" />}
            </UnitRow>
          )}
        />
        {!missing.length && <EmptyText>{wt('p5.ship.miss_none')}</EmptyText>}
      </Panel>
      {returned.length > 0 && (
        <Panel title={dotted(wt('p5.ship.back_h'), String(returned.length))} lead={wt('p5.ship.back_hint')}>
          <LongRows
            rows={returned}
            draw={(each, place) => <OfferedUnit key={each.unit.key} ctx={ctx} isFirst={!place} {...each} />}
          />
        </Panel>
      )}
    </>
  );
}
