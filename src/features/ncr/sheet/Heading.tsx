import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

export const Heading = ({ children }: { children: string }) => (
  <TrText accessibilityRole="header" style={WT.h3}>
    {children}
  </TrText>
);
