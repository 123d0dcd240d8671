import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SerialProduct } from './records';

export const ProductName = ({ product: { code, name } }: { product: Pick<SerialProduct, 'code' | 'name'> }) => (
  <TrText style={WT.body}>
    <TrText style={WT.bodyB}>{code}</TrText>
    {!!name && ` ${name}`}
  </TrText>
);
