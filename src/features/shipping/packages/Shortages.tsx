import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import type { BoardHost } from '../board/host';
import { OfferedUnit } from '../board/Offered';
import { UnitRow } from '../board/UnitRow';
import { DeedButton } from './DeedButton';
import { Arrived } from './PackageParts';
import { isProduct, returnedUnits, shortUnits } from './shortages';
import { arrivalText } from './texts';

/** What didn't arrive, and what needs another truck. */
export function Shortages({ host }: { host: BoardHost }) {
  const { data: boot, canPack } = host;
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
              {(boot.can.recv || boot.can.pack) && <DeedButton {...{ host, pack, unit }} deed="late" />}
              {canPack && !isProduct(unit) && <DeedButton {...{ host, pack, unit }} deed="resend" />}
            </UnitRow>
          )}
        />
        {!missing.length && (
          <EmptyList
            none={t('Henüz bir şey ulaşmadı.')}
            noMatch={null}
            done={wt('p5.ship.miss_none')}
            hasAny={boot.packs.some(({ st }) => st === 'done')}
          />
        )}
      </Panel>
      {returned.length > 0 && (
        <Panel title={dotted(wt('p5.ship.back_h'), String(returned.length))} lead={wt('p5.ship.back_hint')}>
          <LongRows
            rows={returned}
            draw={(each, place) => <OfferedUnit key={each.unit.key} host={host} isFirst={!place} {...each} />}
          />
        </Panel>
      )}
    </>
  );
}
