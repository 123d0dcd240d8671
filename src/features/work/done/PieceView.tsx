import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import type { WorkUnit } from '@/steel/workRecords';
import { TrText } from '@/ui/TrText';
import { workBanner } from '../units/banner';
import { workUnits } from '../units/model';
import { workPercent } from '../units/prefs';
import { PartActions } from './PartActions';
import { type CardActions, pieceNo, type Setting } from './setting';
import { WorkStatus } from './WorkStatus';
import { WorkSteps } from './WorkSteps';

type Props = {
  pid: number;
  setting: Setting;
  unit: WorkUnit;
  isReopened: boolean;
  actions: CardActions;
  onBack: () => void;
};

/** A part of several pieces, each with its own steps. */
export function PieceView({ pid, setting, unit, isReopened, actions, onBack }: Props) {
  const { no, name, n, amt, type, share, cancelled } = unit;
  const { name: typeName = type, unit: counted } = setting.types[type ?? ''] ?? {};

  function draw(piece: number) {
    const banner = workBanner(setting, unit, piece, isReopened);
    const common = { setting, unit, piece, actions };
    return (
      <Panel key={piece} title={piece ? pieceNo(unit, piece) : wt('hg.all_at_once')}>
        {banner ? <WorkStatus banner={banner} {...common} /> : <WorkSteps {...common} />}
      </Panel>
    );
  }

  return (
    <>
      <Button icon="back" title={wt('hg.back_list')} onPress={onBack} style={styles.back} />
      <View>
        <TrText role="heading" style={WT.h2}>
          {dotted(no, name)}
        </TrText>
        <TrText style={WT.note}>
          {dotted(
            wt('hg.n_units', { n }),
            wt('hg.per_unit', { a: `${numberText(toNumber(amt) / n, 1)} ${wt(`hg.u_${counted || 'kg'}`)}` }),
            typeName,
            `${wt('hg.share')} ${workPercent(share)}`,
          )}
        </TrText>
        {!!cancelled && <TrText style={[WT.text, styles.cancelled]}>{wt('hg.cancelled', { r: cancelled })}</TrText>}
      </View>
      <LongRows gap={12} stretch={3} rows={[0, ...workUnits(unit)]} draw={draw} />
      <PartActions {...{ pid, setting, unit, actions }} />
    </>
  );
}

const styles = StyleSheet.create({
  back: { alignSelf: 'flex-start' },
  cancelled: { color: W.red },
});
