import type { Context } from 'hono';
import { stamp, today } from '../../days';
import { finances, setShare, USUAL_SHARE } from '../../finance/finances';
import { seesMoney } from '../../finance/rights';
import { addMeeting, meetings, pinned } from '../../meetings/meetings';
import type { Meeting } from '../../meetings/records';
import { notify } from '../../notifications/notifications';
import { filesOf } from '../../projects/office';
import { isBoss } from '../../projects/projectList';
import { type Env, type Pages, refuse } from '../../protocol';
import { nextId } from '../../store';
import { isNamed } from '../../users/names';
import { speech } from '../../words';
import { type Answer, feedback } from './feedback';
import { addMeasure, followed, measures, pageOf, remindKey } from './measures';
import { type RuleKey, rules, USUAL } from './rules';
import { passed, warningsOf } from './warnings';

const NO_RIGHT = 'Bu işlem için yetkiniz yok.';
const GONE = 'Bulunamadı.';
const WRONG = 'Geçersiz durum.';

/** A deed of those who see the management's view. */
const deed =
  <Body extends object>(does: (c: Context<Env>, body: Body) => object | undefined, mayDo = isBoss) =>
  async (c: Context<Env>) => {
    if (!mayDo(c.var.user)) refuse(NO_RIGHT, 403);
    return { ok: true, ...does(c, await c.req.json<Body>()) };
  };

/** The project named in the body. */
function fileOf(c: Context<Env>, pid: number) {
  if (!c.var.user.projects.includes(pid)) refuse('Bu projeye erişiminiz yok ya da proje kaldırıldı.', 403);
  return filesOf(c.var.state).find(({ entry }) => entry.id === pid) ?? refuse('Proje bulunamadı', 404);
}

/** A warning of the project, by the figures of today. */
function warningOf(c: Context<Env>, pid: number, rule: string) {
  const { state, user } = c.var;
  fileOf(c, pid);
  return warningsOf(state, pid, speech(user.lang)).find(({ k }) => k === rule) ?? refuse(GONE, 404);
}

/** The same for a deed that a closed one needs no more. */
function openWarningOf(c: Context<Env>, pid: number, rule: string) {
  const warning = warningOf(c, pid, rule);
  if (warning.passed) refuse('Bu arada başkası kaydetti', 409);
  return warning;
}

type Measures = { pid: number; k: RuleKey; to: number[]; extra: string; subject: string; body: string } & {
  meeting: boolean;
  date: string;
  time: string;
  dur: number;
  loc: string;
};

function takeMeasures(c: Context<Env>, { pid, k, to, extra, subject, body, meeting, ...when }: Measures) {
  const { state, user } = c.var;
  const { say, date, weekday } = speech(user.lang);
  const { t } = openWarningOf(c, pid, k);
  const people = state.users.filter(({ id, projects }) => to.includes(id) && projects.includes(pid));
  const others = extra.split(/[\s,;]+/).filter(Boolean);
  const mailed = [...people.flatMap(({ email }) => email || []), ...others];
  if (meeting ? when.date < today() : !mailed.length) refuse(WRONG);
  const measure = { pid, k, to: people.map(({ id }) => id), mailed, subject };
  if (!meeting) {
    addMeasure(state, user, { ...measure, body });
    return {};
  }
  const made = addMeeting(state, user, pid, {
    kind: 'coord',
    date: when.date,
    time: when.time,
    people: [user.id, ...measure.to],
    guests: others.map(email => ({ name: email, email })),
  });
  const place = `${when.dur} ${say('dk', 'Min.', 'min')} · ${when.loc}`;
  addNote(c, pid, made, `${t}\n${place}`);
  const invited = `${made.no}: ${weekday(made.date)}, ${date(made.date)}, ${made.time} · ${place}`;
  addMeasure(state, user, { ...measure, body: [body, invited].join('\n\n'), meeting: made.id });
  return { mno: made.no, url: when.loc === 'Teams' ? invitation(subject, mailed, when) : undefined };
}

/** The minutes begin with what the meeting is about. */
function addNote({ var: { state, user } }: Context<Env>, pid: number, meeting: Meeting, text: string) {
  const all = [pinned(state, pid), ...meetings(state, pid).map(({ entries }) => entries)].flat();
  const id = nextId(all);
  const at = { by: user.name, at: stamp() };
  meeting.entries.push({ id, kind: 'note', topic: 'risk', text, table: [], files: [], pin: false, ...at });
}

/** Opens Teams with the meeting filled in: its link is made there. */
function invitation(subject: string, mailed: string[], { date, time, dur }: Pick<Measures, 'date' | 'time' | 'dur'>) {
  const start = new Date(`${date}T${time}:00`);
  const query = new URLSearchParams({
    subject,
    attendees: mailed.join(','),
    startTime: start.toISOString(),
    endTime: new Date(start.getTime() + dur * 60_000).toISOString(),
  });
  return `https://teams.microsoft.com/l/meeting/new?${query}`;
}

type NewRules = { th: Record<string, (number | null)[]>; gen: Record<string, number | null>; ton: number[] };

function changeRules(c: Context<Env>, { th, gen, ton }: NewRules) {
  const own = rules(c.var.state);
  const figures = [...Object.values(th).flat(), ...Object.values(gen), ...ton];
  if (!ton.length || figures.some(each => each !== null && !Number.isFinite(each))) refuse(WRONG);
  for (const rule of own.th) {
    const [orange = null, red = null] = th[rule.k] ?? rule.v;
    rule.v = [orange, red];
  }
  for (const key of ['early', 'again'] as const) own.gen[key] = gen[key] ?? USUAL[key];
  own.ton = ton;
  return {};
}

export const pages: Pages = {
  '/api/yonetim.php': {
    onlem: deed(takeMeasures),
    gecti: deed<{ pid: number; k: RuleKey; nasil: string }>((c, { pid, k, nasil }) => {
      const { user, state } = c.var;
      const { lv, passed: before } = warningOf(c, pid, k);
      // His own words may come twice, as their first answer got lost.
      if (before && !isNamed(user, before.by)) refuse('Bu arada başkası kaydetti', 409);
      passed(state, pid)[k] = { at: today(), by: user.name, how: nasil, lv };
      return {};
    }),
    geri: deed<{ pid: number; k: RuleKey; v: Answer }>((c, { pid, k, v }) => {
      warningOf(c, pid, k);
      feedback(c.var.state).give({ user: c.var.user.id, pid, rule: k, answer: v });
      return {};
    }),
    kar: deed<{ pid: number; bed: number; pay: number; tur: string }>(
      (c, { pid, bed, pay, tur }) => {
        const file = fileOf(c, pid);
        if (!(bed >= 0 && pay >= 0 && pay <= 100)) refuse(WRONG);
        const own = finances(c.var.state, pid);
        own.contract = bed || null;
        // The usual share stays what it was: a suggestion.
        if (own.share !== null || pay !== USUAL_SHARE) setShare(c.var.state, pid, pay);
        file.tur = tur;
        const { figure } = speech(c.var.user.lang);
        return { budget: bed ? `${figure(Math.round((bed * pay) / 100))} €` : undefined };
      },
      user => isBoss(user) && seesMoney(user),
    ),
    takip: deed<{ pid: number; on: 0 | 1 }>((c, { pid, on }) => {
      fileOf(c, pid);
      const own = followed(c.var.state, c.var.user.id);
      if (on) own.add(pid);
      else own.delete(pid);
      return {};
    }),
    esik: deed(changeRules),
    hatirlat: deed<{ key: string }>((c, { key }) => {
      const { state, user } = c.var;
      const measure = measures(state).find(each => remindKey(each) === key) ?? refuse(GONE, 404);
      const { pid, k, subject, to, mailed } = measure;
      openWarningOf(c, pid, k);
      const asked = state.users.filter(each => to.includes(each.id) && each !== user);
      notify(state, asked, {
        type: 'reminder',
        title: ['Hatırlatma', 'Erinnerung', 'Reminder'],
        body: subject,
        pid,
        route: pageOf(state, measure),
      });
      const others = mailed.filter(address => !state.users.some(({ email }) => email === address));
      const names = [...asked.map(({ name }) => name), ...others].join(', ');
      const { say } = speech(user.lang);
      return {
        txt: names
          ? say(`Hatırlatıldı: ${names}`, `Erinnert: ${names}`, `Reminded: ${names}`)
          : say('Sizden başka sorumlu yok.', 'Außer Ihnen ist niemand zuständig.', 'Nobody but you is in charge.'),
      };
    }),
  },
};
