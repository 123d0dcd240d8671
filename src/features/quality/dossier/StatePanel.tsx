import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { DossierContext } from './records';

type Props = {
  context: DossierContext;
  /** For the handover. */
  date: string;
  onDate: (date: string) => void;
  isDelivering: boolean;
  onDeliver: (isDelivered: boolean) => void;
};

/** Which version was made last, and whether the customer has it. */
export function StatePanel({ context, date, onDate, isDelivering, onDeliver }: Props) {
  const { can, made, delivered, today } = context;
  const isDelivered = !!delivered?.at;
  return (
    <Panel title={wt('kp.qd_state')} bodyStyle={styles.column}>
      <TrText style={WT.text}>
        {made ? wt('kp.qd_made', { r: made.rev || '0', d: fmtD(made.at), n: made.by ?? '' }) : wt('kp.qd_not_made')}
      </TrText>
      <Check
        label={wt('kp.qd_deliv')}
        sub={isDelivered ? wt('kp.qd_deliv_by', { d: fmtD(delivered.at), n: delivered.by ?? '' }) : ''}
        value={isDelivered}
        disabled={!can || isDelivering}
        onChange={onDeliver}
      />
      {can ? (
        // The day belongs to the handover: it is chosen before.
        <DateField
          past
          label={wt('kp.qd_deliv_on')}
          value={date}
          max={today}
          disabled={isDelivered || isDelivering}
          onChange={onDate}
        />
      ) : (
        isDelivered && <TrText style={WT.text}>{`${wt('kp.qd_deliv_on')}: ${fmtD(date)}`}</TrText>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ column: { gap: 12 } });
