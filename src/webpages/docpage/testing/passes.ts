import { fixCase } from '../passes/fixCase';
import { paginate } from '../passes/paginate';
import { printMedia } from '../passes/printMedia';
import { freezeTables, separateBorders } from '../passes/tables';
import { windowPages } from '../passes/windowPage';

// The steps between a page and its PDF, for tests in a browser.

export const PASSES = { fixCase, paginate, printMedia, freezeTables, separateBorders, windowPages };
Object.assign(globalThis, { PASSES });
