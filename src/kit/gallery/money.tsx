import { useState } from 'react';
import { amountText } from '@/core/numbers';
import { MoneyField } from '../MoneyField';
import { Panel } from '../Panel';
import { half, Row } from '../Row';

export default function Money() {
  return (
    <Panel title="Angebot" bodyStyle={{ gap: 14 }}>
      <Example label="Preis (€)" first="1.250" />
      <Row>
        <Example half label="Preis je Stück" first={amountText(0.035)} />
        <Example half label="Nebenkosten" first="Fracht" />
      </Row>
      <Example label="Fiyat" first={amountText(1234.5)} currency="TRY" />
      <Example label="Noch leer" first="" />
    </Panel>
  );
}

type Props = { label: string; first: string; currency?: string; half?: boolean };

function Example({ first, half: isHalf, ...field }: Props) {
  const [value, setValue] = useState(first);
  return <MoneyField {...field} style={isHalf && half} value={value} onChangeText={setValue} />;
}
