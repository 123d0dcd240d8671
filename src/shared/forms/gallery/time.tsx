import { useState } from 'react';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { TimeField } from '../calendar/TimeField';

export default function Times() {
  const [from, setFrom] = useState('09:30');
  const [to, setTo] = useState('25:70');
  const [end, setEnd] = useState('');
  return (
    <Panel title="Besprechung">
      <Row>
        <TimeField label="Beginn" style={half} value={from} onChange={setFrom} />
        <TimeField label="Ende" style={half} value={to} onChange={setTo} />
        <TimeField label="Kran frei ab" hint="freiwillig" style={half} value={end} onChange={setEnd} />
      </Row>
    </Panel>
  );
}
