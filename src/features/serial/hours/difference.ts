import { shortNumber } from '@/core/written';
import { W } from '@/kit/tables';

/** Hours beyond the target in red with a plus, all others in green. What rounds to 0 is neither more nor less. */
export function difference({ hours, target }: { hours: number; target: number }, decimals = 1) {
  const text = shortNumber(hours - target, decimals);
  const isOver = hours > target && /[1-9]/.test(text);
  return { isOver, text: isOver ? `+${text}` : text, color: isOver ? W.red : W.ok };
}
