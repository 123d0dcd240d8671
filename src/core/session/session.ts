import { clearDataCache } from '../data/cache';
import { store } from '../deviceStore';
import { liveStore } from '../liveStore';
import { api, setLogoutHandler, setMustPwHandler } from '../server/client';
import { failureOf } from '../server/failure';
import * as signIn from '../server/signIn';
import { clearWebDict, loadTextsIn } from '../server/webDict';
import { type Lang, lang, setLang as setTextLang, t } from '../texts';
import { readKeptWork } from './keptWork';
import { type MeRecord, readMe } from './records';

type SessionState = {
  /** False while the session starts. */
  ready: boolean;
  me: MeRecord | null;
  /** The chosen project. */
  pid: number | null;
  lang: Lang;
  /** A change of it has failed halfway: the server may speak another one. */
  isLangOpen: boolean;
  /** Why the start failed for want of the server; empty otherwise. */
  offline: string;
  /** The server ended the session while a user was signed in. */
  expired: boolean;
  /** Nothing else until the user has changed the password. */
  mustPw: boolean;
};

const PID = 'tavik_pid';
const LANG = 'tavik_lang';

const SIGNED_OUT = {
  ready: true,
  me: null,
  pid: null,
  isLangOpen: false,
  offline: '',
  expired: false,
  mustPw: false,
};

export const session = liveStore<SessionState>({ ...SIGNED_OUT, ready: false, lang: lang() });

const change = (part: Partial<SessionState>) => session.write({ ...session.read(), ...part });

function speak(code: string) {
  change({ lang: setTextLang(code) });
}

let starting: Promise<void> | undefined;

/** Starts the session. Out of reach of the server it is called again and again: what is on screen stays until it answers. */
export function retry(): Promise<void> {
  starting ??= start().finally(() => {
    starting = undefined;
  });
  return starting;
}

/** Restores the language and asks the server who is signed in. */
async function start() {
  const asked = signIn.signInTurn();
  await readKeptWork();
  const stored = await store.get(LANG);
  if (stored) speak(stored);
  try {
    await refresh().catch(async failure => {
      // The client has tried one renewal already; a session that ended in that moment deserves another.
      if (failureOf(failure).status !== 401 || !(await signIn.resume())) throw failure;
      await refresh();
    });
  } catch (error) {
    // He has signed out meanwhile.
    if (asked !== signIn.signInTurn()) return;
    const { message, status, mustPw } = failureOf(error);
    if (mustPw) change({ ...SIGNED_OUT, mustPw: true });
    else if (status === 401) change(SIGNED_OUT);
    else change({ ...SIGNED_OUT, offline: message || t('Sunucuya ulaşılamadı') });
  }
}

/** Loads who is signed in and what he may see. */
export async function refresh(): Promise<MeRecord> {
  const asked = signIn.signInTurn();
  signIn.checkTurn(asked);
  await signIn.finishSignOut();
  const reply = await api<MeRecord>('/api/app.php?a=me');
  if (!reply.user || reply.projects === undefined) throw new Error(t('Sunucuya ulaşılamadı'));
  const me = readMe(reply);
  const chosen = Number(await store.get(PID));
  if (asked !== signIn.signInTurn()) return me;
  const project = me.projects.find(({ id }) => id === chosen) ?? me.projects[0];
  if (me.user.lang) {
    speak(me.user.lang);
    store.set(LANG, lang());
  }
  change({ ...SIGNED_OUT, me, pid: project?.id ?? null });
  signIn.notePhone().catch(() => {});
  return me;
}

/** Null when the server wants a new password first. */
export async function login(username: string, password: string): Promise<MeRecord | null> {
  clearDataCache();
  const { mustPw } = await signIn.login(username, password);
  if (!mustPw) return refresh();
  change({ ...SIGNED_OUT, mustPw: true });
  return null;
}

export async function logout(): Promise<void> {
  // On a bad line the server may take a while: nothing of the old user stays on screen meanwhile.
  change({ ready: false });
  clearDataCache();
  clearWebDict();
  await signIn.logout();
  change(SIGNED_OUT);
}

export async function setPid(id: number): Promise<void> {
  change({ pid: id });
  await store.set(PID, String(id));
}

/** The server speaks the user's language also while it wants a new password of him, before the app knows who he is. */
export async function speakAsServer(): Promise<Lang> {
  const { me } = await api<{ me?: { lang?: string } }>('/api/account.php?a=get');
  if (me?.lang) speak(me.lang);
  return lang();
}

const tellLang = (code: Lang) => api('/user_settings.php', { lang: code });

/** After a change that has failed halfway: the server is to speak as the app does. Never fails, and is called until it does. */
export async function keepLang(): Promise<void> {
  if (!session.read().isLangOpen) return;
  await tellLang(lang()).then(
    () => change({ isLangOpen: false }),
    () => {},
  );
}

/** Fails, and changes nothing, unless the server knows of it and its texts in that language are there. */
export async function setLang(code: Lang): Promise<void> {
  const isSignedIn = session.read().me !== null;
  if (isSignedIn) {
    try {
      await tellLang(code);
      await loadTextsIn(code);
    } catch (error) {
      change({ isLangOpen: true });
      throw error;
    }
    clearDataCache();
  }
  await store.set(LANG, code);
  speak(code);
  if (isSignedIn) await refresh().catch(() => {});
}

setLogoutHandler(() => {
  clearDataCache();
  const { expired, me } = session.read();
  // Several requests may find out at once.
  change({ expired: expired || me !== null, me: null, mustPw: false });
});

setMustPwHandler(() => {
  clearDataCache();
  if (!session.read().mustPw) change({ ready: true, me: null, mustPw: true });
});
