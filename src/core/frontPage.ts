import { liveStore } from './liveStore';

/** The link of the page in front, told by the shell: what fails there, or waits, leads back to it. */
export const frontPage = liveStore('');
