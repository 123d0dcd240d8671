import { useState } from 'react';
import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { half } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { incomingUnit } from '../receipt/units';

type Props = { value: string; units: readonly string[]; isLocked: boolean; onChange: (unit: string) => void };

/** A unit to type, or to choose among the usual ones. These show in the user's language and go out as the server has them. */
export function UnitField({ value, units, isLocked, onChange }: Props) {
  const [isOpen, setOpen] = useState(false);
  const label = wt('p5.buy.c.unit');
  const shown = units.includes(value) ? incomingUnit(value) : value;

  function choose(unit: string) {
    setOpen(false);
    onChange(unit);
  }

  return (
    <View style={[half, { flexDirection: 'row', alignItems: 'flex-end', gap: 4 }]}>
      <TextField label={label} value={shown} editable={!isLocked} onChangeText={onChange} style={{ flex: 1 }} />
      {units.length > 0 && <Button icon="chev-down" a11y={label} disabled={isLocked} onPress={() => setOpen(true)} />}
      <Sheet visible={isOpen} title={label} onClose={() => setOpen(false)}>
        {units.map(unit => (
          <Button key={unit} title={incomingUnit(unit)} onPress={() => choose(unit)} />
        ))}
      </Sheet>
    </View>
  );
}
