import { t } from '../texts';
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

let reached = () => {};

/** Called after every answer of the server, before it is read. */
export function setReachHandler(handler: () => void) {
  reached = handler;
}

const TIMEOUT_MS = 30_000;
const UPLOAD_TIMEOUT_MS = 120_000;

export type Answer = { status: number; ok: boolean; reply: ApiReply | null };

/** One request: GET without a body, else POST. `reply` is null when the answer is no JSON. */
export async function raw(path: string, body?: unknown, headers?: Record<string, string>): Promise<Answer> {
  const isForm = body instanceof FormData;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), isForm ? UPLOAD_TIMEOUT_MS : TIMEOUT_MS);
  try {
    const response = await fetch(BASE + path, {
      method: body === undefined ? 'GET' : 'POST',
      headers: {
        Accept: 'application/json',
        ...(body !== undefined && !isForm && { 'Content-Type': 'application/json' }),
        ...headers,
      },
      body: isForm || body === undefined ? body : JSON.stringify(body),
      credentials: 'include',
      signal: abort.signal,
    });
    reportReached();
    return { status: response.status, ok: response.ok, reply: parse(await response.text()) };
  } catch {
    throw new NetError(abort.signal.aborted);
  } finally {
    clearTimeout(timer);
  }
}

function reportReached() {
  try {
    reached();
  } catch {
    // A listener's fault is none of the request's.
  }
}

function parse(text: string): ApiReply | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
