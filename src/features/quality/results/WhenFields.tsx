import { View } from 'react-native';
import { nowHM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { half, Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { TrText } from '@/ui/TrText';
import type { When } from './rules';

type Props = { today: string; value: When; onChange: (when: When) => void };

/** When it was inspected: mostly now. */
export const WhenFields = ({ today, value, onChange }: Props) => (
  <View style={{ gap: 4 }}>
    <Row>
      <DateField
        past
        label={wt('in.when')}
        max={today}
        value={value.d || today}
        onChange={d => onChange({ ...value, d })}
        style={half}
      />
      <TimeField
        label=" "
        accessibilityLabel={t('Saat')}
        placeholder={nowHM()}
        value={value.t}
        onChange={time => onChange({ ...value, t: time })}
        style={half}
      />
    </Row>
    <TrText style={WT.cap}>{wt('in.when_hint')}</TrText>
  </View>
);
