import type { State } from '../state';
import type { News } from './records';

// tell(state, deed)     what has come of a deed: whoever has to know of it gets a notification, once. Any store may call
//                       this: who that is is worked out elsewhere (inCharge.ts)

export type Deed = News & {
  /** Whoever did it, and hears nothing of it. */
  by?: string | null;
  /** By what people answer for in the project: "pm", "shop", "ka", "is", "sa". */
  posts?: string[];
  /** And these, by their id or name. */
  people?: (number | string | null | undefined)[];
};

type Listener = (state: State, deed: Deed) => void;

const listeners: Listener[] = [];

export const onDeed = (listener: Listener) => listeners.push(listener);

export function tell(state: State, deed: Deed) {
  for (const listener of listeners) listener(state, deed);
}
