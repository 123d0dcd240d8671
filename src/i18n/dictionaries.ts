import * as AREAS from './areas';
import type { Dictionary } from './format';

export const DICTIONARIES: Dictionary[] = Object.values(AREAS);
