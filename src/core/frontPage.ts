import { createContext } from 'react';
import { liveStore } from './liveStore';

/** The link of the page in front, told by the shell: what waits there leads back to it. */
export const frontPage = liveStore('');

/** For a part of a page that its address doesn't name, such as a day that the user has turned to: the link that does. */
export const PlaceCtx = createContext('');
