import { useEffect, useState } from 'react';
import { messageOf } from '../messageOf';
import { filled, type Lang, lang, type Params, t } from '../texts';
import { api } from './client';

/** The server's own texts, by language and dotted key. */
const texts = new Map<Lang, Map<string, string>>();

/** By language and key prefix: the load under way or done. A failed one is forgotten. */
const loads = new Map<string, { done: Promise<void>; isLoaded: boolean }>();

const loadKey = (code: Lang, prefix: string) => `${code}|${prefix}`;

/** A text of the server's dictionary in the current language; empty when there is none (yet). */
export function wt(key: string, params: Params = {}): string {
  const table = texts.get(lang());
  const one = table?.get(`${key}.one`);
  const text = (one && isOne(one, params) ? one : table?.get(key)) ?? '';
  return filled(text, name => (name in params ? String(params[name] ?? '') : undefined));
}

/** The text for a count of 1 writes it out: "1 Teil", beside "{n} Teile". So what it lacks is what is counted. */
const isOne = (one: string, params: Params) =>
  Object.entries(params).every(([name, value]) => one.includes(`{${name}}`) || String(value) === '1');

/** The server's text of a key, else the app's own: where the server has none, it may answer with the key. */
export function serverText(key: string, ours: string, params: Params = {}): string {
  const text = wt(key, params);
  return text && text !== key ? text : t(ours, params);
}

/** Why something typed can't be sent: a text of the server's dictionary and its values, as `wt` takes them. */
export type Fault = [key: string, values?: Params];

/** Loads the texts of these key prefixes ("settings.") for the current language, each once. */
export async function loadWebDict(prefixes: string[], code = lang()): Promise<void> {
  const missing = prefixes.filter(prefix => !loads.has(loadKey(code, prefix)));
  if (missing.length) {
    const load = { done: fetchTexts(code, missing), isLoaded: false };
    for (const prefix of missing) loads.set(loadKey(code, prefix), load);
    load.done.then(
      () => {
        load.isLoaded = true;
      },
      () => {
        for (const prefix of missing) {
          if (loads.get(loadKey(code, prefix)) === load) loads.delete(loadKey(code, prefix));
        }
      },
    );
  }
  await Promise.all(prefixes.map(prefix => loads.get(loadKey(code, prefix))?.done));
}

/** All that is loaded by now, in another language that the server speaks already: the app can then change to it at once. */
export function loadTextsIn(code: Lang): Promise<void> {
  const own = loadKey(lang(), '');
  const prefixes = [...loads.keys()].filter(key => key.startsWith(own)).map(key => key.slice(own.length));
  if (code !== lang()) clearWebDict(code);
  return loadWebDict(prefixes, code);
}

async function fetchTexts(code: Lang, prefixes: string[]) {
  const { dict } = await api<{ dict: Record<string, string> }>(
    `/api/app.php?a=i18n&p=${encodeURIComponent(prefixes.join(','))}`,
  );
  const table = texts.get(code) ?? new Map();
  texts.set(code, table);
  for (const [key, text] of Object.entries(dict ?? {})) table.set(key, text);
}

const isLoaded = (prefixes: string[]) => prefixes.every(prefix => loads.get(loadKey(lang(), prefix))?.isLoaded);

/** A screen names the prefixes that it needs and reads its texts with `wt` once `ready`. */
export function useWebDict(...prefixes: string[]) {
  const [state, setState] = useState({ ready: isLoaded(prefixes), err: '' });
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    let isHere = true;
    loadWebDict(prefixes).then(
      () => isHere && setState({ ready: true, err: '' }),
      error => isHere && setState({ ready: false, err: messageOf(error) }),
    );
    return () => {
      isHere = false;
    };
  }, [prefixes.join(','), attempt]);

  function retry() {
    setState({ ready: false, err: '' });
    setAttempt(attempt + 1);
  }

  return { ...state, retry };
}

/** All texts with these key prefixes that are loaded in the current language. */
export const textsOf = (prefixes: string[]): Record<string, string> =>
  Object.fromEntries([...(texts.get(lang()) ?? [])].filter(([key]) => prefixes.some(prefix => key.startsWith(prefix))));

/** Texts of an earlier day, in the current language, where the server's haven't come. */
export function addTexts(copy: Record<string, string>) {
  texts.set(lang(), new Map([...Object.entries(copy), ...(texts.get(lang()) ?? [])]));
}

/** Forgets a language's texts, or all, so that they are loaded afresh. */
export function clearWebDict(code?: Lang) {
  for (const key of [...loads.keys()]) {
    if (!code || key.startsWith(`${code}|`)) loads.delete(key);
  }
  if (code) texts.delete(code);
  else texts.clear();
}
