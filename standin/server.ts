import { Hono } from 'hono';
import { app } from './app';
import { areas } from './areas';
import { SESSION, signedIn, signIn } from './auth';
import { customerPages } from './clientDocs/portal';
import { doors } from './doors';
import { FAULTS, type Fault } from './faults';
import { acceptance, assets } from './files';
import { inbox } from './inbox';
import { openPages, pages } from './pages';
import { answers, type Env, type Pages, toReply } from './protocol';
import { freshState, type State } from './state';
import { sessionOf } from './users/sessions';
import { weather } from './weather';

/** A request as it reached the platform. */
export type Received = {
  method: string;
  /** With its parameters. */
  path: string;
  /** The user name, when someone is signed in. */
  user?: string;
  /** The JSON value or the form that came with it. */
  body?: unknown;
  /** What the platform answered; missing when the request never got to it. */
  status?: number;
};

/** A platform of its own, with its state in memory. `fetch` fails like a phone's when the connection breaks. */
export function createStandin() {
  const state = freshState();
  const platform = platformOf(state);
  const received: Received[] = [];
  const faults: { path: string; fault: Fault; times: number }[] = [];

  /** Lets the next requests go wrong whose path begins like this; with "POST " before it only those that change something. */
  function fail(path: string, fault: Fault, times = 1) {
    faults.push({ path, fault, times });
  }

  async function fetch(request: Request): Promise<Response> {
    const { pathname, search } = new URL(request.url);
    const path = pathname + search;
    const session = sessionOf(state, new RegExp(`${SESSION}=([^;]+)`).exec(request.headers.get('cookie') ?? '')?.[1]);
    const entry: Received = { method: request.method, path, user: session?.user.username };
    received.push(entry);
    entry.body = await bodyOf(request.clone());

    async function answer() {
      const response = await platform.fetch(request);
      entry.status = response.status;
      return response;
    }
    const met = faults.find(
      each => each.times > 0 && [path, `${request.method} ${path}`].some(it => it.startsWith(each.path)),
    );
    if (!met) return answer();
    met.times--;
    return FAULTS[met.fault]({ answer, state, session });
  }

  return { state, fetch, fail, received };
}

export type Standin = ReturnType<typeof createStandin>;

/** What belongs to no area: the way in, and what the frame around every screen asks. */
const SHELL: Pages = {
  '/api/app.php': app,
  '/api/app_inbox.php': inbox,
  '/api/abnahme.php': acceptance,
};

const platformOf = (state: State) =>
  new Hono<Env>()
    .use(async (c, next) => {
      c.set('state', state);
      await next();
    })
    .onError(toReply)
    .notFound(c => c.json({ error: `The stand-in doesn't answer ${c.req.url} yet.` }, 404))
    .use(answers({ entry: { '/saha_auth.php': signIn } }))
    .route('/', assets)
    .route('/', openPages)
    .route('/', customerPages)
    .route('/', weather)
    .use(signedIn)
    .use(doors)
    .use(answers({ shell: SHELL, ...areas() }))
    .route('/', pages);

async function bodyOf(request: Request) {
  const type = request.headers.get('content-type') ?? '';
  if (type.includes('json')) return request.json();
  return type.includes('form') ? request.formData() : undefined;
}
