import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** A small line; none without a text. */
export const Caption = ({ children, isBad }: { children?: string | false; isBad?: boolean }) =>
  !!children && <TrText style={[WT.cap, isBad && { color: W.red }]}>{children}</TrText>;
