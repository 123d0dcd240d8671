import type { Context } from 'hono';
import { html } from 'hono/html';
import type { MailKind, MailPreviewData, MailSending, TestReply } from '@/features/mail/records';
import { addDays, mondayOf, stamp, today } from '../days';
import { page } from '../pages';
import { gapsOf } from '../people/certGaps';
import { progressOf } from '../projects/progress';
import { type Env, type Pages, refuse } from '../protocol';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import { store } from '../store';
import { textIn } from '../texts/serverTexts';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';
import { joined, type Speech, speech } from '../words';

type Lang = MailPreviewData['lang'];

const LANGS: Lang[] = ['tr', 'de', 'en'];

const READERS: Record<MailKind, RoleKey[]> = {
  weekly: ['management', 'project_manager', 'site_manager'],
  cert: ['hse_officer', 'project_manager'],
};

/** Sent as a test, the newest first. */
const tests = store((): { at: string; kind: MailKind; to: string }[] => []);

const addressOf = (username: string) => `${username}@tavik.example`;

function preview(c: Context<Env>): MailPreviewData {
  const { state, user } = c.var;
  const kind: MailKind = c.req.query('k') === 'cert' ? 'cert' : 'weekly';
  const lang = LANGS.find(each => each === c.req.query('lang')) ?? 'de';
  const words = speech(user.lang);
  const { say, date } = words;
  const next = addDays(mondayOf(today()), 7);
  const readers = state.users.filter(({ role, status }) => !status && READERS[kind].includes(role));
  return {
    kind,
    lang,
    enabled: true,
    next_w: say(
      `Sonraki gönderim: ${date(next)} 07:00`,
      `Nächster Versand: ${date(next)} um 07:00 Uhr`,
      `Next sending: ${date(next)} 07:00`,
    ),
    sent_w: kind === 'weekly' ? date(addDays(next, -7)) : '',
    cron: say(
      'Sunucu her gün 07:00’de bakar.',
      'Der Server prüft täglich um 07:00 Uhr, ob etwas zu senden ist.',
      'The server looks every day at 07:00.',
    ),
    rcpt: readers.map(({ name, username, lang = 'de', role }) => ({
      name,
      lang: lang.toUpperCase(),
      email: addressOf(username),
      why: textIn(user.lang, `role.${role}`),
    })),
    cert_note:
      kind === 'cert'
        ? say(
            'Yalnız süresi dolan ya da dolacak belge varsa gönderilir.',
            'Geht nur hinaus, wenn Nachweise ablaufen oder fehlen.',
            'Only goes out when certificates expire or are missing.',
          )
        : undefined,
    no_mail: kind === 'cert' ? ['Jonas Reuter'] : [],
    def_to: addressOf(user.username),
    flash: null,
    log: logOf(state, kind, readers.map(({ username }) => username).join(', '), words),
    subject: textIn(lang, `page.mail_${kind}_t`),
    raw: `/mail_preview.php?raw=1&k=${kind}&lang=${lang}`,
  };
}

/** The weekly mail of two weeks ago didn't arrive. */
function logOf(state: State, kind: MailKind, to: string, { say, date }: Speech): MailSending[] {
  const what = (of: MailKind) =>
    of === 'cert'
      ? say('Belgeler', 'Nachweise', 'Certificates')
      : say('Haftalık özet', 'Wochenüberblick', 'Weekly overview');
  const sent = { status_t: say('gönderildi', 'gesendet', 'sent'), tone: 'done' };
  const sampled = [0, 1, 2].map(ago => ({
    ...(ago === 1 ? { status_t: say('hata', 'fehlgeschlagen', 'failed'), tone: 'bad' } : sent),
    at: `${date(addDays(mondayOf(today()), -7 * ago))} 07:00`,
    what: what(kind),
    to,
    error: ago === 1 ? 'SMTP 451: Mailbox temporarily unavailable' : undefined,
  }));
  const own = tests(state).map(({ at, kind: of, to }) => ({
    ...sent,
    at: `${date(at)} ${at.slice(11)}`,
    what: `${what(of)} (Test)`,
    to,
  }));
  return [...own, ...sampled];
}

async function sendTest(c: Context<Env>): Promise<TestReply> {
  const { state, user } = c.var;
  const { k, to = '' } = (await c.req.parseBody()) as Record<string, string>;
  const { say } = speech(user.lang);
  if (!/^\S+@\S+\.\S+$/.test(to)) {
    return {
      ok: false,
      msg: say(`Geçersiz adres: ${to}`, `Keine gültige Adresse: ${to}`, `Not a valid address: ${to}`),
    };
  }
  const kind = k === 'cert' ? 'cert' : 'weekly';
  tests(state).unshift({ at: stamp(), kind, to });
  return { ok: true, msg: say(`Deneme gönderildi: ${to}`, `Test gesendet an ${to}`, `Test sent to ${to}`) };
}

/** The mail itself, in the language of its recipients. */
function mail(c: Context<Env>) {
  const { state, user } = c.var;
  const { k, lang } = c.req.query();
  const { say, percent, date } = speech(lang);
  c.set('user', { ...user, lang });
  if (k === 'cert') {
    const gaps = gapsOf(state, HALL, lang).filter(({ name }) => name);
    const rows = gaps.map(({ name, cert_name, valid_until }) => {
      const until = valid_until ? date(valid_until) : say('eksik', 'fehlt', 'missing');
      return html`<tr><td>${name}</td><td>${cert_name}</td><td>${until}</td></tr>`;
    });
    return page(c, 'mail_cert', html`<table>${rows}</table>`);
  }
  const projects = state.projects
    .filter(({ completed }) => !completed)
    .map(({ id, number, name }) => {
      const { pct, plan, forecast } = progressOf(state, id);
      const end = plan !== null && ` (Plan ${percent(plan)}) · ${say('Bitiş', 'Ende', 'End')} ${date(forecast)}`;
      return html`<a href="/project_overview.php?pid=${id}">${joined(number, name)}<br>${percent(pct)}${end}</a>`;
    });
  return page(c, 'mail_weekly', html`${projects}`);
}

async function mailPage(c: Context<Env>) {
  const { json, raw } = c.req.query();
  if (!json && !raw) return page(c, 'in_app');
  if (roleOf(c.var.user) !== 'admin') refuse('Bu işlem için yetkiniz yok.', 403);
  if (raw) return mail(c);
  return c.req.method === 'POST' ? sendTest(c) : preview(c);
}

export const pages: Pages = { '/mail_preview.php': mailPage };
