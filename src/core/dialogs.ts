import { Alert } from 'react-native';
import { t } from './texts';

export type DialogKind = 'primary' | 'secondary' | 'danger' | 'indigo' | 'ghost' | 'onInd';

/** `value` is what `ask` answers when the button is pressed; the one with `false` is the way out. */
type DialogButton<T = unknown> = { text: string; value: T; kind?: DialogKind };

export type DialogRequest<T = unknown> = { title: string; msg: string; buttons: DialogButton<T>[] };

type Waiting = { request: DialogRequest; settle: (value: unknown) => void };

const queue: Waiting[] = [];
let show: ((request: DialogRequest | null) => void) | null = null;

/** The answer when a dialog is closed without a button. */
export const dismissValue = (request: DialogRequest) => !request.buttons.some(button => button.value === false);

let isSilent = false;

/** Closes all dialogs, and lets none show until it is called with false: nobody is there who could answer. */
export function silence(isOn: boolean) {
  isSilent = isOn;
  while (isOn && queue[0]) answer(dismissValue(queue[0].request));
}

/** Shows the question once those before it are answered. */
export function ask<T>(request: DialogRequest<T>): Promise<T | boolean> {
  if (isSilent) return Promise.resolve(dismissValue(request as DialogRequest));
  return new Promise(resolve => {
    const settle = resolve as (value: unknown) => void;
    if (!show) return alert(request, settle);
    queue.push({ request, settle });
    if (queue.length === 1) show(request);
  });
}

/** Before the dialog host stands, the system's own alert takes the question. */
function alert(request: DialogRequest, settle: (value: unknown) => void) {
  const buttons = request.buttons.map(({ text, value }) => ({
    text,
    style: value === false ? ('cancel' as const) : ('default' as const),
    onPress: () => settle(value),
  }));
  Alert.alert(request.title, request.msg, buttons, {
    cancelable: true,
    onDismiss: () => settle(dismissValue(request)),
  });
}

/** Answers the question on screen and brings up the next. */
export function answer(value: unknown) {
  queue.shift()?.settle(value);
  show?.(queue[0]?.request ?? null);
}

/** The dialog host shows the questions from now on, until the returned function is called. */
export function bindDialogs(host: (request: DialogRequest | null) => void): () => void {
  show = host;
  host(queue[0]?.request ?? null);
  return () => {
    if (show === host) show = null;
  };
}

/** A message to read. */
export const say = (title: unknown, msg?: unknown) =>
  ask({ title: String(title), msg: String(msg ?? ''), buttons: [{ text: t('Tamam'), value: true, kind: 'indigo' }] });

/** A question; true only for the yes button. */
export const confirm = (title: unknown, msg?: unknown, yes?: string, isDanger = false) =>
  ask({
    title: String(title),
    msg: String(msg ?? ''),
    buttons: [
      { text: t('Vazgeç'), value: false, kind: 'secondary' },
      { text: yes || t('Evet'), value: true, kind: isDanger ? 'danger' : 'primary' },
    ],
  });
