import { StyleSheet, View } from 'react-native';
import { fmtD, fmtDT } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { DONE } from '../../units/model';
import { workPercent } from '../../units/prefs';
import type { PieceProps } from '../host';
import type { AwCertWarning, AwCheckKey, AwGroupKey, AwGroupWork } from '../records';
import { CheckButton } from './CheckButton';

type Props = PieceProps & { group: AwGroupKey; work: AwGroupWork; checks: readonly AwCheckKey[] };

/** One kind of work on a piece: when, by whom, and the checks that follow it. */
export function GroupWork({ group, work, checks, ...props }: Props) {
  const { part, piece, can, actions } = props;
  const { p, w } = work;
  const hasBegun = toNumber(work.pct) > 0;
  const open = (name: 'people' | 'dates') => actions.onForm({ name, part, piece, group });
  return (
    <Sec title={wt(`hg.aw_g_${group}`)}>
      <View style={styles.lines}>
        <TrText style={WT.text}>{datesText(work)}</TrText>
        <TrText style={WT.text}>
          {wt(`hg.aw_p_${group}_c`)}: {p.join(', ') || wt(hasBegun ? 'hg.aw_none' : 'hg.aw_pick_later')}
        </TrText>
        {w.map((warning, i) => (
          <TrText key={i} style={[WT.text, styles.warning]}>
            {warningText(warning)}
          </TrText>
        ))}
        {can.people && hasBegun && (
          <Row>
            <Button title={wt('hg.aw_pick', { g: wt(`hg.aw_p_${group}`) })} onPress={() => open('people')} />
            <Button icon="cal" title={wt('hg.aw_dates_fix')} onPress={() => open('dates')} />
          </Row>
        )}
        {checks.map(check => (
          <CheckButton key={check} {...props} check={check} />
        ))}
      </View>
    </Sec>
  );
}

export function datesText({ pct, s, e, fix }: AwGroupWork): string {
  const end = toNumber(pct) >= DONE ? fmtD(e) || '?' : wt('hg.aw_going', { p: workPercent(pct, true) });
  const dates = toNumber(pct) > 0 ? `${fmtD(s) || '?'} – ${end}` : wt('hg.aw_not_started');
  return dotted(dates, fix && wt('hg.aw_fixed'));
}

const warningText = ({ n, c, u, by, at }: AwCertWarning) =>
  wt('hg.cw_part', {
    n,
    c,
    u: fmtD(u) || wt('hg.cw_none'),
    by: by ?? '',
    at: fmtDT(at),
  });

const styles = StyleSheet.create({ lines: { gap: 8 }, warning: { color: W.red } });
