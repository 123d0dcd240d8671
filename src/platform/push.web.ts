import type { PushMessage } from './push';

/** The browser build gets no push notifications. */
export const isAllowed = async (_ask = false) => false;
export const pushToken = async () => '';
export const makeChannel = async (_name: string, _lightColor: string) => {};
export const showInForeground = () => {};
export const clearList = async () => {};
export const onReceived = (_listener: () => void) => () => {};
export const onTapped = (_listener: (message: PushMessage) => void) => () => {};
export const launchedBy = async (): Promise<PushMessage | null> => null;
