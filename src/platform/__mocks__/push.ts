import type { PushMessage } from '../push';

/** The phone's notifications in tests: what the user allows, and what arrives. */
export const phone = {
  isAllowed: false,
  /** What the user answers when he is asked. */
  willAllow: false,
  launchedBy: null as PushMessage | null,
  /** What stands in the phone's list. */
  list: [] as string[],
  tap: (_message: PushMessage) => {},
  receive: () => {},
};

export async function isAllowed(ask = false) {
  phone.isAllowed ||= ask && phone.willAllow;
  return phone.isAllowed;
}

export const pushToken = async () => 'token-of-this-phone';
export const makeChannel = async () => {};
export const showInForeground = () => {};

export async function clearList() {
  phone.list = [];
}

export const launchedBy = async () => phone.launchedBy;

export function onTapped(listener: (message: PushMessage) => void) {
  phone.tap = listener;
  return () => {
    phone.tap = () => {};
  };
}

export function onReceived(listener: () => void) {
  phone.receive = listener;
  return () => {
    phone.receive = () => {};
  };
}
