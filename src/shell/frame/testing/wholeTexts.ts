import type { screen } from '@testing-library/react-native';

type Screen = typeof screen;
type Drawn = ReturnType<Screen['toJSON']> | string;

const contentOf = (node: Drawn): readonly Drawn[] =>
  Array.isArray(node) ? node : typeof node === 'string' ? [] : (node?.children ?? []);

const textOf = (node: Drawn): string => (typeof node === 'string' ? node : contentOf(node).map(textOf).join(''));

export const textsIn = (node: Drawn): string[] =>
  node && typeof node === 'object' && 'type' in node && node.type === 'Text'
    ? [textOf(node)]
    : contentOf(node).flatMap(textsIn);

/** Something is missing in the text, so it shouldn't show: "Fehlt: ", "seit undefined", "Halle · ". */
const GAP = /undefined|NaN|\[object|\bnull\b|\{\w+\}|: $|\(\)|„“|^ · | · ?$|· ·/;

/** Each press in a test also makes sure of this: see jest.setup.ts. */
export function expectWholeTexts({ toJSON }: Pick<Screen, 'toJSON'>) {
  expect(textsIn(toJSON()).filter(text => GAP.test(text))).toEqual([]);
}
