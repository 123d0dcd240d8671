import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { TrText } from '@/ui/TrText';
import type { ShippingPlanDraft } from '../model/plans';
import type { ShippingBoot } from '../records';

const VEHICLES = ['tir', 'kamyon', 'kamyonet', 'diger'];

type Props = {
  vehicles: ShippingBoot['vehicles'];
  form: ShippingPlanDraft;
  onChange: (change: Partial<ShippingPlanDraft>) => void;
};

/** Of a new plan, or of one that is changed. */
export const PlanFields = ({ vehicles, form, onChange }: Props) => (
  <>
    <DateField
      clear
      label={wt('shp.date')}
      value={form.date}
      min="2020-01-01"
      max={EVER.max}
      onChange={date => onChange({ date })}
    />
    <Row>
      <Select
        label={wt('shp.vehicle')}
        value={form.vehicle}
        options={VEHICLES.map(code => [code, wt(`shp.veh.${code}`)] as const)}
        onChange={vehicle => onChange({ vehicle, cap_t: amountText(vehicles[vehicle]) || form.cap_t })}
        style={half}
      />
      <TextField
        label={wt('shp.cap_t')}
        value={form.cap_t}
        onChangeText={cap_t => onChange({ cap_t })}
        keyboardType="decimal-pad"
        selectTextOnFocus
        style={half}
      />
    </Row>
    <TrText style={WT.cap}>{wt('shp.cap_help')}</TrText>
    <TextField label={wt('shp.dest')} value={form.dest} onChangeText={dest => onChange({ dest })} maxLength={160} />
  </>
);
