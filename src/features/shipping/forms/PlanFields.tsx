import { fmtD } from '@/core/dates';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import type { DraftFields } from '@/core/useDraft';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import type { ShippingPlanDraft } from '../model/plans';
import type { ShippingBoot } from '../records';

const VEHICLES = ['tir', 'kamyon', 'kamyonet', 'diger'];
const vehicleText = (code: string) => wt(`shp.veh.${code}`);

type Props = { vehicles: ShippingBoot['vehicles']; draft: DraftFields<ShippingPlanDraft> };

/** Of a new plan, or of one that is changed. */
export function PlanFields({ vehicles, draft }: Props) {
  const { values, edit } = draft;
  const note = newerNotes(draft);
  return (
    <>
      <DateField
        clear
        label={wt('shp.date')}
        value={values.date}
        min="2020-01-01"
        max={EVER.max}
        onChange={date => edit({ date })}
      />
      {note('date', fmtD)}
      <Row>
        <Select
          label={wt('shp.vehicle')}
          value={values.vehicle}
          options={VEHICLES.map(code => [code, vehicleText(code)] as const)}
          onChange={vehicle => edit({ vehicle, cap_t: amountText(vehicles[vehicle]) || values.cap_t })}
          style={half}
        />
        <TextField
          label={wt('shp.cap_t')}
          value={values.cap_t}
          onChangeText={cap_t => edit({ cap_t })}
          keyboardType="decimal-pad"
          selectTextOnFocus
          style={half}
        />
      </Row>
      {note('vehicle', vehicleText)}
      {note('cap_t')}
      <TrText style={WT.cap}>{wt('shp.cap_help')}</TrText>
      <DraftText draft={draft} name="dest" label={wt('shp.dest')} maxLength={160} />
    </>
  );
}
