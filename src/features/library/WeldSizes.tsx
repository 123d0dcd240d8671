import { amountText, decimalParse, rounded } from '@/core/numbers';
import { Row } from '@/kit/Row';
import { SizeField } from './Weights';

type WeldSize = { a: string; z: string };

/** One size of a fillet weld as typed, times that factor; nothing of nothing. */
function times(typed: string, factor: number): string {
  const size = decimalParse(typed);
  return size === null ? '' : amountText(rounded((size || 0) * factor, 1));
}

type Props = { size: WeldSize; onChange: (size: WeldSize) => void };

/** Throat and leg: whichever is typed gives the other. */
export const WeldSizes = ({ size, onChange }: Props) => (
  <Row>
    <SizeField label="a (mm)" value={size.a} onChangeText={a => onChange({ a, z: times(a, Math.SQRT2) })} />
    <SizeField label="z (mm)" value={size.z} onChangeText={z => onChange({ a: times(z, Math.SQRT1_2), z })} />
  </Row>
);
