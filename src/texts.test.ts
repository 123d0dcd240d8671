import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { parse } from '@babel/parser';
import { SERVER_TEXTS } from '../standin/texts/serverTexts';
import { DICTIONARIES } from './i18n/dictionaries';
import type { Entry } from './i18n/format';

// Every built-in text of the app is Turkish in the source. One character of difference from the dictionaries
// would leave it Turkish for German and English users, and nothing else would notice.

/** Texts that read the same in every language, with the reason. */
const SAME_EVERYWHERE: Record<string, string> = { '{d} / {n}': 'figures only' };

type Node = { type?: string; [field: string]: unknown };

/** Looks at every node of the sources. */
function look(see: (node: Node, file: string) => void, folder = __dirname) {
  for (const file of sourceFiles(folder)) {
    const tree = parse(readFileSync(file, 'utf8'), { sourceType: 'module', plugins: ['typescript', 'jsx'] });
    visit(tree.program as unknown as Node, node => see(node, relative(__dirname, file)));
  }
}

const sourceFiles = (folder: string): string[] =>
  readdirSync(folder, { withFileTypes: true }).flatMap(entry => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return /^(gallery|__mocks__)$/.test(entry.name) ? [] : sourceFiles(path);
    return /\.tsx?$/.test(entry.name) && !/\.test\.tsx?$/.test(entry.name) ? [path] : [];
  });

function visit(node: Node, look: (node: Node) => void) {
  look(node);
  for (const value of Object.values(node)) {
    for (const child of Array.isArray(value) ? value : [value]) {
      if (typeof child?.type === 'string') visit(child, look);
    }
  }
}

const isCall = (node: Node, ...names: string[]) =>
  node.type === 'CallExpression' && names.includes((node.callee as Node).name as string);

/** `t(isNew ? 'Yeni' : 'Eski')` gives two texts. */
function literals(node: Node | undefined): string[] {
  if (node?.type === 'StringLiteral') return [node.value as string];
  if (node?.type === 'ConditionalExpression')
    return [node.consequent, node.alternate].flatMap(x => literals(x as Node));
  if (node?.type === 'LogicalExpression') return [node.left, node.right].flatMap(x => literals(x as Node));
  return [];
}

const forms = (entry: Entry) => (typeof entry === 'string' ? [entry] : [entry.one, entry.other]);
const placeholders = (text: string) => (text.match(/\{\w+\}/g) ?? []).sort().join();

test('every built-in text has its German and English', () => {
  const isKnown = (text: string) => DICTIONARIES.some(table => text in table && table[text]?.de && table[text]?.en);
  const missing: string[] = [];
  look((node, file) => {
    if (!isCall(node, 't', 'serverText')) return;
    // The server's key comes before the text.
    const texts = literals((node.arguments as Node[])[isCall(node, 't') ? 0 : 1]);
    missing.push(
      ...texts.filter(text => text && !isKnown(text) && !(text in SAME_EVERYWHERE)).map(text => `${file}: ${text}`),
    );
  });
  expect(missing).toEqual([]);
});

test('translations keep the placeholders of their text, and none is empty', () => {
  const faults = DICTIONARIES.flatMap(table => Object.entries(table)).filter(([text, row]) =>
    [row.de, row.en, row.tr].some(entry => {
      if (entry === undefined) return false;
      // A count of one may be written out: "1 Eintrag".
      const whole = typeof entry === 'string' ? entry : entry.other;
      return forms(entry).some(form => !form.trim()) || placeholders(whole) !== placeholders(text);
    }),
  );
  expect(faults).toEqual([]);
});

/** Nouns that read the same for one and for many. */
const SAME_FOR_ONE = ['Stück', 'Pos', 'NCR', 'OK'];

/** Worded by the server, which counts down to it. */
const FIXED = '({n} deneme hakkınız kaldı.)';

test('a counted noun has a form for one', () => {
  const faults = DICTIONARIES.flatMap(table => Object.entries(table)).filter(([text, { de }]) => {
    const noun = typeof de === 'string' && /\{n\}(?: [a-zäöüß]+)? ([A-ZÄÖÜ][\wäöüß]*)/.exec(de)?.[1];
    return noun && !SAME_FOR_ONE.includes(noun) && text !== FIXED;
  });
  expect(faults).toEqual([]);
});

test('every dictionary writes a share and a week as `core` does', () => {
  const texts = [
    ...DICTIONARIES.flatMap(table => Object.entries(table)).map(([text, { tr, de, en }]) => [tr ?? text, de, en]),
    ...Object.values(SERVER_TEXTS),
  ];
  const wrong = [/[}\d] %/, /%[{\d]|\}%/, /[}\d] %|Week \{/];
  const faults = texts.flatMap(row =>
    row.filter((entry, i) => entry && forms(entry).some(text => wrong[i]?.test(text))),
  );
  expect(faults).toEqual([]);
});

test('every text stands in one dictionary', () => {
  const texts = DICTIONARIES.flatMap(table => Object.keys(table));
  expect(texts.filter((text, i) => texts.indexOf(text) !== i)).toEqual([]);
});

/** The texts that an expression can give: quoted, or put together. `*` stands for what only the run knows. */
function written(node?: Node): string[] {
  const fixed = literals(node);
  if (fixed.length) return fixed;
  const joined = (parts: string[][]) =>
    parts.reduce((starts, ends) => starts.flatMap(start => ends.map(end => start + end)), ['']);
  if (node?.type === 'TemplateLiteral') {
    const texts = (node.quasis as { value: { raw: string } }[]).map(({ value }) => [value.raw]);
    const values = (node.expressions as Node[]).map(written);
    return joined(texts.flatMap((text, i) => (values[i] ? [text, values[i]] : [text])));
  }
  if (node?.type === 'BinaryExpression' && node.operator === '+') {
    return joined([written(node.left as Node), written(node.right as Node)]);
  }
  return ['*'];
}

/** Begins like a text's key, but names a choice that the phone keeps. */
const KEPT = 'pf.mgSort';

test("every text of the server's that a screen names exists in three languages", () => {
  // Keys also stand in tables or are put together: whatever begins like one that is loaded or read is one.
  const prefixes = new Set<string>();
  const named = new Map<string, string>();
  look((node, file) => {
    for (const text of written(node)) if (/^\w+\.(?!php).*[^._]$/.test(text)) named.set(text, file);
    if (!isCall(node, 'useWebDict', 'loadWebDict', 'wt', 'T')) return;
    for (const key of (node.arguments as Node[]).flatMap(literals)) prefixes.add(key.replace(/\..*/, '.'));
  });
  // What the server writes into its answers itself.
  const standin = join(__dirname, '../standin');
  const inAnswers = (node: Node, file: string) => {
    if (!isCall(node, 'textIn')) return;
    for (const key of written((node.arguments as Node[])[1] as Node)) {
      if (!/^\w+\./.test(key)) continue;
      named.set(key, file);
      prefixes.add(key.replace(/\..*/, '.'));
    }
  };
  look(inAnswers, standin);
  const keys = [...named].filter(([text]) => text !== KEPT && prefixes.has(text.replace(/\..*/, '.')));

  const known = Object.keys(SERVER_TEXTS).filter(key => SERVER_TEXTS[key]?.every(Boolean));
  const exists = (key: string) => {
    const pattern = new RegExp(`^${key.replaceAll('.', '\\.').replaceAll('*', '.+')}$`);
    return known.some(each => pattern.test(each));
  };
  expect(keys.filter(([key]) => !exists(key))).toEqual([]);
});
