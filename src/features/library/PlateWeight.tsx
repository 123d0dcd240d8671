import { useState } from 'react';
import { amountParse } from '@/core/numbers';
import { t } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { STEEL_DENSITY } from './sections';
import { SizeField, Weights } from './Weights';

const mm = (typed: string) => amountParse(typed) || 0;

export function PlateWeight() {
  const [length, setLength] = useState('1000');
  const [width, setWidth] = useState('500');
  const [thickness, setThickness] = useState('10');
  const [count, setCount] = useState('1');
  const kg = ((mm(length) * mm(width) * mm(thickness)) / 1_000_000) * STEEL_DENSITY;
  return (
    <Panel title={t('Plaka (sac)')} lead={t('Çelik yoğunluğu 7,85 kg/dm³')} bodyStyle={{ gap: 12 }}>
      <Row>
        <SizeField label={t('Boy (mm)')} value={length} onChangeText={setLength} />
        <SizeField label={t('En (mm)')} value={width} onChangeText={setWidth} />
        <SizeField label={t('Kalınlık (mm)')} value={thickness} onChangeText={setThickness} />
        <SizeField label={t('Adet')} value={count} onChangeText={setCount} />
      </Row>
      <Weights kg={kg} count={count} area={(mm(length) * mm(width)) / 1_000_000} />
    </Panel>
  );
}
