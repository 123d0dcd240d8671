import { useEffect, useState } from 'react';
import { messageOf } from '../messageOf';
import { type Lang, lang, type Params, t } from '../texts';
import { api } from './client';

/** The server's own texts, by language and dotted key. */
const texts = new Map<Lang, Map<string, string>>();

/** By language and key prefix: the load under way or done. A failed one is forgotten. */
const loads = new Map<string, { done: Promise<void>; isLoaded: boolean }>();

const loadKey = (code: Lang, prefix: string) => `${code}|${prefix}`;

/** A text of the server's dictionary in the current language; empty when there is none (yet). */
export function wt(key: string, params: Params = {}): string {
  const text = texts.get(lang())?.get(key) ?? '';
  return Object.entries(params).reduce(
    (filled, [name, value]) => filled.replaceAll(`{${name}}`, () => String(value ?? '')),
    text,
  );
}

/** The server's text of a key, else the app's own: where the server has none, it may answer with the key. */
export function serverText(key: string, ours: string, params: Params = {}): string {
  const text = wt(key, params);
  return text && text !== key ? text : t(ours, params);
}

/** Why something typed can't be sent: a text of the server's dictionary and its values, as `wt` takes them. */
export type Fault = [key: string, values?: Params];

/** Loads the texts of these key prefixes ("settings.") for the current language, each once. */
export async function loadWebDict(prefixes: string[]): Promise<void> {
  const code = lang();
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

/** Forgets a language's texts, or all, so that they are loaded afresh. */
export function clearWebDict(code?: Lang) {
  for (const key of [...loads.keys()]) {
    if (!code || key.startsWith(`${code}|`)) loads.delete(key);
  }
  if (code) texts.delete(code);
  else texts.clear();
}
