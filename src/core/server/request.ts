import { textOf } from '@/platform/http';
import { t } from '../texts';
import { readInRuns } from './longReply';
import { BASE } from './site';

/** The server's JSON answer. `error` marks a failure, also with HTTP 200. */
export type ApiReply = {
  error?: string;
  need_ack?: boolean | number;
  must_change_pw?: boolean | number;
  [field: string]: unknown;
};

/** No answer came. */
export class NetError extends Error {
  readonly net = true;
  constructor(readonly timeout: boolean) {
    super(
      timeout
        ? t('Sunucu yanıt vermedi — bağlantıyı kontrol edip tekrar deneyin.')
        : t('Bağlantı yok — internet bağlantısını kontrol edin.'),
    );
  }
}

/** An answer came, and it is no success. The message is ready for the user. */
export class HttpError extends Error {
  constructor(
    message: string,
    readonly status: number,
    readonly nojson = false,
    /** The password screen opens: nobody else needs to report this. */
    readonly mustPw = false,
  ) {
    super(message);
  }
}

/** An answer came, but the phone can't keep it: it may be full. */
export class StorageError extends Error {}

let reached = () => {};

/** Called after every answer of the server, before it is read. */
export function setReachHandler(handler: () => void) {
  reached = handler;
}

const waiting = new Set<() => void>();

/** The same for what waits for the line, until the returned function is called. */
export function whenReached(handler: () => void): () => void {
  waiting.add(handler);
  return () => void waiting.delete(handler);
}

/** The requests under way. */
const running = new Set<AbortController>();

/** Ends all requests: a late answer would bring back the session of a user who has gone. */
export function endRequests() {
  for (const request of running) request.abort();
}

/** What the server may be storing at this moment. */
const changes = new Set<Promise<unknown>>();

/** Until each of them has its answer: broken off, nobody would know what was stored, and it would be sent again. */
export const changesAnswered = () => Promise.allSettled(changes);

/** Those of them that the server would store twice if they were sent again, such as a chat message. */
const unrepeatable = new Set<Promise<unknown>>();

export const unrepeatableAnswered = () => Promise.allSettled(unrepeatable);

export function sendUnrepeatable<T>(change: Promise<T>): Promise<T> {
  unrepeatable.add(change);
  const forget = () => unrepeatable.delete(change);
  change.then(forget, forget);
  return change;
}

/**
 * A request with the session cookie. The limit begins anew for `read`, which takes what it needs of the answer, and with
 * each call of `more`.
 */
export async function send<T>(
  url: string,
  init: RequestInit,
  limit: number,
  read: (answer: Response, more: () => void) => Promise<T>,
  ask: (url: string, init: RequestInit) => Promise<Response> = fetch,
): Promise<T> {
  const request = new AbortController();
  let isLate = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  function startLimit() {
    clearTimeout(timer);
    timer = setTimeout(() => {
      isLate = true;
      request.abort();
    }, limit);
  }
  startLimit();
  running.add(request);
  try {
    const answer = await ask(url, { ...init, credentials: 'include', signal: request.signal });
    // While another app is in front all clocks stand still. Then limit and answer are due together: the answer was in time.
    startLimit();
    const result = await read(answer, startLimit);
    // The answer may have come in the very moment in which the request was ended.
    if (!request.signal.aborted) return result;
  } catch (error) {
    if (error instanceof StorageError) throw error;
    // All others are one: no answer.
  } finally {
    clearTimeout(timer);
    running.delete(request);
  }
  throw new NetError(isLate);
}

export const TIMEOUT_MS = 30_000;
const UPLOAD_TIMEOUT_MS = 120_000;

/** From this length on a body takes as long as a file: thousands of records. */
const LARGE = 200_000;

/** Letters in a millisecond over a weak connection: a document with its photos has fifty million. */
const SLOWEST = 100;

export type Answer = {
  status: number;
  ok: boolean;
  /** Null when the answer is no JSON. */
  reply: ApiReply | null;
  /** What the server has against the request; empty when it has nothing. */
  error: string;
};

type Options = { headers?: Record<string, string>; limit?: number };

/** One request: GET without a body, else POST. */
export function raw(path: string, body?: unknown, { headers, limit }: Options = {}): Promise<Answer> {
  const isForm = body instanceof FormData;
  const data = isForm || body === undefined ? body : JSON.stringify(body);
  const length = typeof data === 'string' ? data.length : 0;
  const ownLimit = isForm || length > LARGE ? Math.max(UPLOAD_TIMEOUT_MS, length / SLOWEST) : TIMEOUT_MS;
  const init = {
    method: body === undefined ? 'GET' : 'POST',
    headers: {
      Accept: 'application/json',
      ...(body !== undefined && !isForm && { 'Content-Type': 'application/json' }),
      ...headers,
    },
    body: data,
  };
  const answer = send(BASE + path, init, limit ?? ownLimit, async answer => {
    reportReached();
    const text = await textOf(answer);
    const reply = (await readInRuns<ApiReply>(text)) ?? parse(text);
    const { status, ok } = answer;
    return { status, ok, reply, error: reply?.error ? String(reply.error) : '' };
  });
  if (body !== undefined && !path.startsWith('/saha_auth.php')) {
    changes.add(answer);
    const forget = () => changes.delete(answer);
    answer.then(forget, forget);
  }
  return answer;
}

function reportReached() {
  try {
    reached();
    for (const handler of [...waiting]) handler();
  } catch {
    // A listener's fault is none of the request's.
  }
}

/** Null when it is no JSON. */
export function parse(text: string): ApiReply | null {
  try {
    // A browser drops the mark that some servers put before a text, the phone leaves it there.
    return JSON.parse(text.replace(/^\uFEFF/, ''));
  } catch {
    return null;
  }
}
