import { newId } from './newId';

/** Names a new record, so that the server stores it once however often it arrives. */
export const clientKey = () => newId('mp');
