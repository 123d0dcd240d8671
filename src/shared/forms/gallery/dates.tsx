import { useState } from 'react';
import { addDays, today } from '@/core/dates';
import { t } from '@/core/texts';
import { Panel } from '@/shell/kit/Panel';
import { DatePick } from '../calendar/DatePick';
import { DateField as EntryDate } from '../entry/DateField';
import { DateField as SmallDate } from '../small/DateField';
import { DateField as TeamDate } from '../team/DateField';
import { half, Row } from '../team/Row';
import { DateField as TouchDate } from '../touch/DateField';

export default function Dates() {
  const [day, setDay] = useState(today());
  const field = { label: t('Tarih seç'), value: day, onChange: setDay, style: half };
  const empty = { ...field, value: '' };
  return (
    <>
      {[EntryDate, SmallDate, TeamDate].map((DateField, i) => (
        <Panel key={i} title={['entry', 'small', 'team'][i]} bodyStyle={{ gap: 14 }}>
          <Row>
            <DateField {...field} />
            <DateField {...field} clear />
          </Row>
          <Row>
            <DateField {...empty} clear hint={t('Emniyet önlemleri yerinde')} />
            <DateField {...field} disabled clear />
          </Row>
        </Panel>
      ))}
      <Panel title="touch" bodyStyle={{ gap: 14 }}>
        <TouchDate {...field} style={null} />
        <TouchDate {...empty} style={null} label="Voraussichtliches Lieferdatum der verzinkten Hauptträger" />
      </Panel>
      <Panel title="DatePick">
        <Row>
          <DatePick value={day} onChange={setDay} min={addDays(day, -20)} />
          <DatePick value="" onChange={setDay} />
        </Row>
      </Panel>
    </>
  );
}
