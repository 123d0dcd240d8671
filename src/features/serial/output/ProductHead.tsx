import type { ReactNode } from 'react';
import { View } from 'react-native';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { ProductName } from '../base/ProductName';
import type { SerialProduct } from '../base/records';

type Props = { product: SerialProduct; children: ReactNode };

/** A product's code and name, and below them what else there is to know. */
export const ProductHead = ({ product, children }: Props) => (
  <View style={{ gap: 2 }}>
    <ProductName product={product} />
    <TrText style={WT.note}>{children}</TrText>
  </View>
);
