import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { half, Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { TrText } from '@/ui/TrText';
import { latestDay } from '../model/when';
import type { When } from './rules';

type Props = {
  today: string;
  /** When the form was begun, which counts until another time is chosen. */
  begun: string;
  value: When;
  onChange: (when: When) => void;
};

/** When it was inspected: mostly now. */
export const WhenFields = ({ today, begun, value, onChange }: Props) => (
  <View style={{ gap: 4 }}>
    <Row>
      <DateField
        past
        label={wt('in.when')}
        max={today}
        value={value.d || begun.slice(0, 10)}
        onChange={d => onChange({ ...value, d })}
        style={half}
      />
      <TimeField
        label=" "
        accessibilityLabel={t('Saat')}
        placeholder={begun.slice(11)}
        value={value.t}
        // Typed the next morning, it is the time of that morning.
        onChange={time => onChange({ d: value.d || latestDay(today), t: time })}
        style={half}
      />
    </Row>
    <TrText style={WT.cap}>{wt('in.when_hint')}</TrText>
  </View>
);
