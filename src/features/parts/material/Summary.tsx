import type { ReactNode } from 'react';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** What the rows below come to. */
export const Summary = ({ children }: { children: ReactNode }) => (
  <TrText style={[WT.text, { paddingHorizontal: 12, paddingBottom: 12 }]}>{children}</TrText>
);
