import { cg } from './cg';
import { common } from './common';
import { fb } from './fb';
import { fo, ofPhotos } from './fo';
import { gn } from './gn';
import { hg } from './hg';
import { hm } from './hm';
import { home } from './home';
import { howto } from './howto';
import { ir } from './ir';
import { kp } from './kp';
import { mrep } from './mrep';
import { nav } from './nav';
import { ov } from './ov';
import { page } from './page';
import { people } from './people';
import { perm } from './perm';
import { pf } from './pf';
import { pl } from './pl';
import { rk } from './rk';
import { role } from './role';
import { settings } from './settings';
import { setup } from './setup';
import { sh } from './sh';
import { steps } from './steps';
import { team } from './team';

/** By dotted key. Placeholders are written `{name}`. */
export type Texts = Record<string, [tr: string, de: string, en: string]>;

/** The server's own dictionary: one file for each key prefix. */
export const SERVER_TEXTS: Texts = {
  ...cg,
  ...common,
  ...fb,
  ...fo,
  ...ofPhotos,
  ...gn,
  ...hg,
  ...hm,
  ...home,
  ...howto,
  ...ir,
  ...kp,
  ...mrep,
  ...nav,
  ...ov,
  ...page,
  ...people,
  ...perm,
  ...pf,
  ...pl,
  ...rk,
  ...role,
  ...settings,
  ...setup,
  ...sh,
  ...steps,
  ...team,
};

const COLUMNS = ['tr', 'de', 'en'];

/** A text in the language of a user. */
export const textIn = (lang: string | undefined, key: string) =>
  SERVER_TEXTS[key]?.[Math.max(0, COLUMNS.indexOf(lang ?? ''))] ?? key;
