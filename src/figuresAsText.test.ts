import { screen } from '@testing-library/react-native';
import { openChanged, screenNames } from './shell/frame/testing/openChanged';

// The server sends a figure as a number or as text, and a flag as true or as 1: no screen may show anything else for it.

const asWritten = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(asWritten);
  if (typeof value === 'number') return String(value);
  if (typeof value === 'boolean') return Number(value);
  if (typeof value !== 'object' || !value) return value;
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, asWritten(each)]));
};

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** A phone draws text in a `Text` only: anywhere else, such as a flag's bare 0, it ends the app. */
const strayIn = (node: Drawn): string[] => {
  if (typeof node === 'string') return [node];
  if (Array.isArray(node)) return node.flatMap(strayIn);
  return !node || node.type === 'Text' ? [] : (node.children ?? []).flatMap(strayIn);
};

test.each(screenNames)('%s', async name => {
  const texts = await openChanged(name);
  screen.unmount();
  const written = await openChanged(name, asWritten);
  expect(written.filter(text => !texts.includes(text))).toEqual([]);
  expect(texts.filter(text => !written.includes(text))).toEqual([]);
  expect(strayIn(screen.toJSON())).toEqual([]);
});
