import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** A fact: "Responsible: Jonas Reuter". */
export const Line = ({ label, value }: { label: string; value?: string | null }) => (
  <TrText style={WT.body}>
    <TrText style={{ color: W.mut }}>{label}: </TrText>
    {value || '—'}
  </TrText>
);

export const Heading = ({ children }: { children: string }) => (
  <TrText accessibilityRole="header" style={WT.h3}>
    {children}
  </TrText>
);
