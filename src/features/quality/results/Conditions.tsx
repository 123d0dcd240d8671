import { useState } from 'react';
import { Pressable } from 'react-native';
import { isSet } from '@/core/figures';
import { decimalText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { half, Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { LINK_MARGIN } from '@/ui/theme';
import type { MeasuringConditions } from '../records';

type Props = {
  value: MeasuringConditions;
  onChange: (conditions: MeasuringConditions) => void;
  /** The stage asks for them. */
  startsOpen: boolean;
  /** They begin with those that were entered last. */
  isDraft: boolean;
};

export const hasConditions = (conditions?: MeasuringConditions | null) => Object.values(conditions ?? {}).some(isSet);

/** Under which conditions was measured, folded away unless they are asked for. */
export function Conditions({ value, onChange, startsOpen, isDraft }: Props) {
  const [isOpen, setOpen] = useState(startsOpen);
  const field = (name: keyof MeasuringConditions) => (
    <TextField
      key={name}
      label={wt(`in.qx_${name}`)}
      keyboardType={name === 'instr' ? 'default' : 'numeric'}
      value={name === 'instr' ? (value.instr ?? '') : decimalText(value[name])}
      onChangeText={text => onChange({ ...value, [name]: text })}
      style={name !== 'instr' && half}
    />
  );
  return (
    <>
      <Pressable role="button" aria-expanded={isOpen} hitSlop={LINK_MARGIN} onPress={() => setOpen(!isOpen)}>
        <TrText style={WT.link}>
          {isOpen ? '–' : '+'} {dotted(wt('in.qx_cond'), isDraft && wt('in.qx_draft'))}
        </TrText>
      </Pressable>
      {isOpen && (
        <>
          {field('instr')}
          <Row>{(['temp', 'rh'] as const).map(field)}</Row>
          <Row>{(['dew', 'steel'] as const).map(field)}</Row>
        </>
      )}
    </>
  );
}
