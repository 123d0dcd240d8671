import { raw } from './request';

const PATIENCE_MS = 8_000;

/** Whether the app would get past its start now: the same question as there, but any answer will do. */
export const isReachable = () =>
  raw('/api/app.php?a=me', undefined, { limit: PATIENCE_MS }).then(
    ({ status, reply }) => !!reply && status < 500,
    () => false,
  );
