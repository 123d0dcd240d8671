import { useState } from 'react';
import { addDays, today } from '@/core/dates';
import { t } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { DateField } from '../calendar/DateField';
import { DatePick } from '../calendar/DatePick';

export default function Dates() {
  const [day, setDay] = useState(today());
  const field = { label: t('Tarih seç'), value: day, onChange: setDay, style: half };
  const empty = { ...field, value: '' };
  return (
    <>
      <Panel title="DateField" bodyStyle={{ gap: 14 }}>
        <Row>
          <DateField {...field} />
          <DateField {...field} clear />
        </Row>
        <Row>
          <DateField {...empty} clear hint={t('Emniyet önlemleri yerinde')} />
          <DateField {...field} disabled clear />
        </Row>
        <DateField {...empty} style={null} past label="Voraussichtliches Lieferdatum der verzinkten Hauptträger" />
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
