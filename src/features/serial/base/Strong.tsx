import { W } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';

/** A figure among the words of a line. */
export const Strong = ({ color = W.ink, children }: { color?: string; children: string }) => (
  <TrText style={{ fontFamily: F.sb, color }}>{children}</TrText>
);
