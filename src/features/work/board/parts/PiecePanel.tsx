import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Panel, Sec } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PieceProps } from '../host';
import { AW_GROUPS, awShip, pieceName } from '../rules';
import { CheckButton } from './CheckButton';
import { GroupWork } from './GroupWork';

/** Who did the work on a piece, what its checks found, and where it is. */
export function PiecePanel(props: PieceProps) {
  const { part, piece, can, actions } = props;
  const { smp, ship, locked, g, q, k } = piece;
  return (
    <Panel
      flush
      title={pieceName(part, piece)}
      extra={
        can.ncr && <Button sm title={wt('hg.ncr_report')} onPress={() => actions.onForm({ name: 'ncr', part, k })} />
      }
    >
      <Sec>
        {!!smp && <Tag tone="soon" text={wt('hg.smp_t', { c: wt(`hg.smp_${smp}`) })} style={{ marginBottom: 6 }} />}
        <TrText style={WT.text}>
          {wt('hg.aw_ship')}: {awShip(ship) || '—'}
        </TrText>
      </Sec>
      {AW_GROUPS.map(
        ({ group, checks }) =>
          g[group] && <GroupWork key={group} {...props} group={group} work={g[group]} checks={checks} />,
      )}
      {(q.kk !== false || locked) && (
        <Sec last title={wt('hg.ck_s.kk')}>
          {locked && <TrText style={[WT.text, { color: W.mut }]}>{wt('hg.aw_locked')}</TrText>}
          <CheckButton {...props} check="kk" />
        </Sec>
      )}
    </Panel>
  );
}
