import type { Pages } from '../protocol';
import { setup } from './portal';
import { steps } from './steps';

/** The work steps of projects, and the customer's access. */
export const pages: Pages = { '/api/steps.php': steps, '/api/setup.php': setup };
