import { lang, type Params } from '@/core/texts';
import { common } from '../../../../standin/texts/common';
import { people } from '../../../../standin/texts/people';
import { team } from '../../../../standin/texts/team';

const TEXTS = { ...common, ...people, ...team };

/** The server's texts without a server. */
export function T(key: string, params: Params = {}) {
  const [tr, de, en] = TEXTS[key] ?? [key, key, key];
  return { tr, de, en }[lang()].replace(/\{(\w+)\}/g, (_, name) => String(params[name]));
}

export const WELDER = { person_id: 101, name: 'Maximilian Freiherr von Wallenstein' };
