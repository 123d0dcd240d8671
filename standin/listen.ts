import { type HttpBindings, serve } from '@hono/node-server';
import type { Fault } from './faults';
import type { Standin } from './server';

/** The platform, and the weather service that the stand-in answers for. */
const PLATFORM = /\.php$|^\/(logo\.png|assets\/(fonts|print-doc|charts|html2canvas)\b)|^\/v1\//;

type Files = { fetch(request: Request): Response | Promise<Response> };

/**
 * One address for the platform and the files of the app, so that the browser keeps one session cookie for both.
 * Journeys reach the stand-in's own side under `/_standin`: POST `fault` {path, fault, times}, GET `received`.
 */
export function listen(standin: Standin, app: Files, port: number) {
  async function answer(request: Request, { outgoing }: HttpBindings): Promise<Response> {
    const { pathname } = new URL(request.url);
    if (pathname === '/_standin/received') {
      const readable = (_: string, value: unknown) => (value instanceof FormData ? Object.fromEntries(value) : value);
      return new Response(JSON.stringify(standin.received, readable));
    }
    if (pathname === '/_standin/fault') {
      const { path, fault, times } = (await request.json()) as { path: string; fault: Fault; times?: number };
      standin.fail(path, fault, times);
      return new Response();
    }
    if (!PLATFORM.test(pathname)) return app.fetch(request);
    return standin.fetch(request).catch(() => {
      outgoing.destroy();
      return new Response();
    });
  }
  const server = serve({ port, fetch: (request, env) => answer(request, env as HttpBindings) });
  // A browser repeats a request by itself when a connection that it has used before breaks.
  Object.assign(server, { maxRequestsPerSocket: 1 });
  return server;
}
