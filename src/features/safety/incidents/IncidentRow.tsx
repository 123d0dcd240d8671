import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { PressRow } from '@/kit/PressRow';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { Open } from '../host';
import type { HseIncident } from '../records';
import { placeText, projectText, whenText } from '../rules';
import { IncidentTags } from './IncidentTags';

type Props = {
  incident: HseIncident;
  isFirst: boolean;
  /** Among those of other projects. */
  isCompany: boolean;
  onOpen: (sheet: Open) => void;
};

export const IncidentRow = memo(function IncidentRow({ incident, isFirst, isCompany, onOpen }: Props) {
  const { id, code, date, time, kind, person_name, description, my_actions } = incident;
  return (
    <PressRow isFirst={isFirst} onPress={() => onOpen({ sheet: 'incident', id })}>
      <Row style={styles.head}>
        <TrText style={WT.id}>{code}</TrText>
        <TrText style={WT.text}>{whenText(date, time)}</TrText>
        <IncidentTags incident={incident} />
      </Row>
      <TrText style={WT.bodyB}>{dotted(wt(`hse.kind.${kind}`), person_name, sourceText(incident))}</TrText>
      <TrText style={WT.body}>{shortened(description, 120)}</TrText>
      <TrText style={WT.note}>{dotted(isCompany && projectText(incident), placeText(incident))}</TrText>
      {toNumber(my_actions) > 0 && <TrText style={styles.mine}>{wt('hse.my_actions', { n: my_actions })}</TrText>}
    </PressRow>
  );
});

/** Where it comes from, unless somebody has written it down here. */
export function sourceText({ source, inspection }: HseIncident): string {
  if (source === 'inspection') return wt('hse.src_insp', { n: inspection ? `D-${inspection.seq}` : '' }).trim();
  return source === 'mobile' ? wt('hse.src_mobile') : '';
}

const styles = StyleSheet.create({
  head: { rowGap: 2 },
  mine: { ...WT.text, fontFamily: F.sb, color: W.indT },
});
