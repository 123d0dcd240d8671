import { appVersion, systemVersion } from '@/platform/appInfo';
import { messageOf } from './messageOf';
import { api } from './server/client';

/** What was reported since the app started: each fault of a screen once. */
const reported = new Set<string>();

/** Tells the server that the app failed. Never fails itself, and nobody waits for it. */
export function logAppError(error: unknown, screen: string) {
  const message = messageOf(error);
  const key = `${screen}|${message}`;
  if (reported.has(key)) return;
  reported.add(key);
  const { componentStack, stack } = Object(error) as { componentStack?: string; stack?: string };
  api('/api/app.php?a=err', {
    screen,
    platform: systemVersion,
    version: appVersion,
    msg: message.slice(0, 400),
    stack: String(componentStack || stack || '').slice(0, 1200),
  }).catch(() => {});
}

type Handler = (error: unknown, isFatal?: boolean) => void;
type Engine = {
  ErrorUtils?: { getGlobalHandler(): Handler | undefined; setGlobalHandler(handler: Handler): void };
  __tavikErrHook?: 1;
};

/** Reports what no screen caught, and leaves the rest to the system. */
export function hookErrors(engine = globalThis as Engine) {
  const { ErrorUtils } = engine;
  if (!ErrorUtils || engine.__tavikErrHook) return;
  engine.__tavikErrHook = 1;
  const before = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    logAppError(error, isFatal ? 'fatal' : 'global');
    before?.(error, isFatal);
  });
}
