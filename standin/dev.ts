import { spawn } from 'node:child_process';
import type { IncomingMessage } from 'node:http';
import { connect, type Socket } from 'node:net';
import { proxy } from 'hono/proxy';
import { listen } from './listen';
import { createStandin } from './server';
import { PASSWORD } from './users/sample';

// npm run dev: as `npm start`, but the files of the app come from Metro, and a saved change shows at once.

const port = Number(process.env.PORT ?? 8080);
const METRO = Number(process.env.METRO_PORT ?? 8081);

const server = listen(createStandin(), { fetch: passOn }, port).on('listening', () => {
  const settings = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', BROWSER: 'none' };
  const options = { stdio: 'inherit', env: { ...process.env, ...settings } } as const;
  spawn('npx', ['expo', 'start', '--port', String(METRO)], options).on('exit', code => process.exit(code ?? 0));
  console.log(`\n  http://localhost:${port} · markus or selin, password ${PASSWORD}\n`);
});

function passOn(request: Request) {
  const { pathname, search } = new URL(request.url);
  return proxy(`http://localhost:${METRO}${pathname}${search}`, { raw: request });
}

// Metro tells the browser of changes over a web socket.
server.on('upgrade', ({ url, rawHeaders }: IncomingMessage, socket: Socket, head: Buffer) => {
  const headers = rawHeaders.map((word, i) => word + (i % 2 ? '\r\n' : ': ')).join('');
  const metro = connect(METRO, 'localhost', () => {
    metro.write(`GET ${url} HTTP/1.1\r\n${headers}\r\n`);
    metro.write(head);
    socket.pipe(metro).pipe(socket);
  });
  metro.on('error', () => socket.destroy());
  socket.on('error', () => metro.destroy());
});
