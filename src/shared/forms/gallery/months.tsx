import { useState } from 'react';
import { Panel } from '@/kit/Panel';
import { MonthChooser } from '../calendar/MonthChooser';

const RANGES = [
  { first: '2028-04', last: '2032-10' },
  { first: '1990-01', last: '2040-12' },
];

export default function Months() {
  const [month, setMonth] = useState('2030-05');
  return RANGES.map(range => (
    <Panel key={range.first} title={`${range.first} – ${range.last}`} bodyStyle={{ gap: 8 }}>
      <MonthChooser month={month} range={range} onYear={setMonth} onMonth={setMonth} />
    </Panel>
  ));
}
