import { memo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { CheckBox } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import type { WorkUnit } from '@/steel/workRecords';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { workBanner } from '../units/banner';
import { DONE, workAreaPct, workMany, workShip, workUnits } from '../units/model';
import { workPercent } from '../units/prefs';
import { FinishedCard } from './FinishedCard';
import { type CardActions, piecesTitle, type Setting } from './setting';
import { WorkStatus } from './WorkStatus';
import { WorkSteps } from './WorkSteps';

type Props = {
  setting: Setting;
  unit: WorkUnit;
  actions: CardActions;
  isSelected: boolean;
  isReopened: boolean;
  isDetailOpen: boolean;
};

export const WorkCard = memo(function WorkCard({ setting, unit, actions, ...state }: Props) {
  const { no, name, prof, n, cancelled } = unit;
  const pct = workAreaPct(setting, unit);
  const isDone = pct !== null && pct >= DONE;
  // What is finished now stays open under the thumb.
  const [isShort, setShort] = useState(isDone && !cancelled);
  const banner = workBanner(setting, unit, 0, state.isReopened);
  const places = placesText(unit);
  const canSelect = setting.can.write && !cancelled;
  const names = (
    <View style={styles.names}>
      <TrText style={styles.no}>{no}</TrText>
      <TrText style={WT.text}>{dotted(name, prof !== name && prof)}</TrText>
      <TrText style={WT.note}>
        {dotted(
          wt('hg.n_units', { n }),
          unit.pay_missing ? wt('hg.pay_missing') : `${wt('hg.share')} ${workPercent(unit.share)}`,
        )}
      </TrText>
    </View>
  );
  if (isShort && isDone && !state.isDetailOpen && !state.isReopened) {
    const onSelect = canSelect ? () => actions.onSelect(unit) : undefined;
    return <FinishedCard {...{ unit, onSelect }} isSelected={state.isSelected} onOpen={() => setShort(false)} />;
  }
  return (
    <View style={[styles.card, state.isSelected && styles.selected]}>
      <View style={styles.head}>
        {canSelect ? (
          <Pressable
            role="checkbox"
            aria-checked={state.isSelected}
            aria-label={no}
            onPress={() => actions.onSelect(unit)}
            style={[styles.names, styles.box]}
          >
            <CheckBox isOn={state.isSelected} />
            {names}
          </Pressable>
        ) : (
          <View style={styles.names}>{names}</View>
        )}
        {!cancelled && pct !== null && (
          <TrText style={[styles.pct, isDone && styles.done]}>{workPercent(pct, true)}</TrText>
        )}
      </View>
      {!!cancelled && <TrText style={[WT.text, styles.cancelled]}>{wt('hg.cancelled', { r: cancelled })}</TrText>}
      {banner ? <WorkStatus {...{ banner, setting, unit, actions }} /> : <WorkSteps {...{ setting, unit, actions }} />}
      {!!places && <TrText style={WT.note}>{places}</TrText>}
      <Row style={styles.more}>
        {state.isReopened && <Button title={wt('hg.back_ship')} onPress={() => actions.onReclose(unit)} />}
        {workMany(unit) && (
          <Button title={piecesTitle(unit)} onPress={() => actions.onPieces(unit)} style={styles.pieces} />
        )}
        <Button
          kind="ghost"
          title={wt(state.isDetailOpen ? 'hg.det_hide' : 'hg.det_show')}
          onPress={() => actions.onDetail(unit)}
          style={styles.details}
        />
      </Row>
    </View>
  );
});

/** How many pieces have left the workshop, or soon will. */
function placesText(unit: WorkUnit): string {
  const { n } = unit;
  if (n < 2) return '';
  const states = workUnits(unit).map(piece => workShip(unit, piece).st);
  const count = (...wanted: string[]) => states.filter(state => wanted.includes(state)).length;
  const [site, ship, plan] = [count('site'), count('yolda', 'pk'), count('plan')];
  return dotted(
    site > 0 && site < n && wt('hg.x_site', { a: site, n }),
    ship > 0 && wt('hg.x_ship', { a: ship }),
    plan > 0 && wt('hg.x_plan', { a: plan }),
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  selected: { borderColor: W.indT },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  box: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  more: { flexWrap: 'nowrap' },
  pieces: { flexShrink: 1 },
  // Beside the numbers of the pieces, which are long.
  details: { flexShrink: 0, paddingHorizontal: 6 },
  no: face(F.cb, 18, 22, W.indT),
  pct: face(F.cb, 24, 28, W.ink, true),
  done: { color: W.ok },
  cancelled: { color: W.red },
});
