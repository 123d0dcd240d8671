import { decimalText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { DateField } from '@/shared/forms/calendar/DateField';
import { half, Row } from '@/shared/forms/Row';
import { Select } from '@/shell/kit/Select';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ShippingPlanChoice } from './records';

const VEHICLES = ['tir', 'kamyon', 'kamyonet', 'diger'];

/** As typed. */
export type NewLoad = { date: string; vehicle: string; cap_t: string; dest: string };

type Props = {
  vehicles: ShippingPlanChoice['vehicles'];
  form: NewLoad;
  onChange: (change: Partial<NewLoad>) => void;
};

export const NewLoadFields = ({ vehicles, form, onChange }: Props) => (
  <>
    <DateField
      clear
      label={wt('shp.date')}
      value={form.date}
      min="2000-01-01"
      max="2040-12-31"
      onChange={date => onChange({ date })}
    />
    <Row>
      <Select
        label={wt('shp.vehicle')}
        value={form.vehicle}
        options={VEHICLES.map(code => [code, wt(`shp.veh.${code}`)] as const)}
        onChange={vehicle => onChange({ vehicle, cap_t: decimalText(vehicles[vehicle]) || form.cap_t })}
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
