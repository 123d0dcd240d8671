/** Names a new record, so that the server stores it once however often it arrives. */
export const clientKey = () => `mp${Date.now().toString(36)}${Math.random().toString(36).slice(2, 6)}`;
