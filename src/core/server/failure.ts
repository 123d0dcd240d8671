type Thrown = {
  message?: string;
  net?: boolean;
  timeout?: boolean;
  status?: number;
  nojson?: boolean;
  mustPw?: boolean;
};

/**
 * What an error says about a request, whoever threw it. With "net" and "auth" nobody has judged it: it waits for the
 * connection, or for its user to sign in again or to choose the new password that is due. `status` is 0 without an answer.
 */
export function failureOf(error: unknown) {
  const { message = '', net, timeout: isTimeout = false, status = 0, nojson, mustPw = false } = (error ?? {}) as Thrown;
  const kindOf = () => {
    if (net) return 'net';
    if (status === 401 || mustPw) return 'auth';
    return status >= 500 || status === 429 || nojson ? 'server' : 'reject';
  };
  return { kind: kindOf(), status, message, isTimeout, mustPw } as const;
}
