import { messageOf } from '../messageOf';
import { wt } from './webDict';

/** The server names why it refuses by the key of one of its texts. */
export const refusalText = (message: string) => (message.startsWith('p5.') && wt(message)) || message;

/** Waits for a request whose failure the user is going to read. */
export async function inWords<T>(request: Promise<T>): Promise<T> {
  try {
    return await request;
  } catch (error) {
    throw Object.assign(error as Error, { message: refusalText(messageOf(error)) });
  }
}
