import { mergeAs } from '@/core/mergeAs';
import { amountText, numCheck, numParse } from '@/core/numbers';

/** For `saveOver`. What is no figure isn't empty, and is refused when it is sent. */
export const mergeFigure = mergeAs(numParse);

/**
 * The changes with their figures as fields would show them again: 1.234,50 is 1234,5 for everybody. Fails for the first
 * one that is no figure, which the server would take as empty.
 */
export function plainFigures<T extends object>(changes: T, labels: { [name in keyof T]?: string }): T {
  const typed = Object.entries(changes).filter(([name]) => name in labels);
  numCheck(typed.map(([name, text]) => [labels[name as keyof T] ?? '', text]));
  return { ...changes, ...Object.fromEntries(typed.map(([name, text]) => [name, amountText(numParse(text))])) };
}
