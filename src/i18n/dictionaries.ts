import * as AREAS from './areas';
import { BOARD_DICT } from './board';
import { COMMON_DICT } from './common';
import { DAILY_DICT } from './daily';
import type { Dictionary } from './format';
import { HOME_DICT } from './home';
import { LIBRARY_DICT } from './library';
import { PARTS_DICT } from './parts';
import { PROJECTS_DICT } from './projects';
import { QUALITY_DICT } from './quality';
import { REF_DICT } from './ref';
import { SHELL_DICT } from './shell';
import { SHIP_DICT } from './ship';

/** In the order of merging: where two hold the same text, the later one counts. */
export const DICTIONARIES: Dictionary[] = [
  ...Object.values(AREAS),
  COMMON_DICT,
  HOME_DICT,
  DAILY_DICT,
  PARTS_DICT,
  SHIP_DICT,
  QUALITY_DICT,
  BOARD_DICT,
  REF_DICT,
  PROJECTS_DICT,
  LIBRARY_DICT,
  SHELL_DICT,
];
