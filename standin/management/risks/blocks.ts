import type { Block, Warning } from '@/features/management/records';
import { filesOf } from '../../projects/office';
import type { Account, State } from '../../state';
import { textIn } from '../../texts/serverTexts';
import { joined, speech } from '../../words';
import { feedback } from './feedback';
import { followed, lastMeasure, meetingOf } from './measures';
import { warningsOf } from './warnings';

/** The warnings of a project, the worst first, with what can be done about them. */
export function warnBlocks(state: State, user: Account, pid: number): Warning[] {
  const words = speech(user.lang);
  const { say, date } = words;
  const open = warningsOf(state, pid, words).filter(({ passed }) => !passed);
  return open
    .sort((a, b) => b.lv.localeCompare(a.lv))
    .map(({ k, lv, t, v, o }) => {
      const last = lastMeasure(state, pid, k);
      const meeting = meetingOf(state, last);
      const names = state.users.filter(({ id }) => last?.to.includes(id)).map(({ name }) => name);
      const on = last && date(last.at);
      return {
        t: 'warn',
        lv,
        lvt: textIn(user.lang, `yn.lv.${lv}`),
        title: t,
        data: say(`Durum: ${v} · Olması gereken: ${o}`, `Stand: ${v} · Soll: ${o}`, `Now: ${v} · Target: ${o}`),
        measure:
          last &&
          [`${say('Önlem', 'Maßnahme', 'Measure')} ${on}`, names.join(', ') || last.mailed.join(', ')]
            .filter(Boolean)
            .join(': '),
        note:
          meeting &&
          say(
            `Toplantı ${meeting.no}, ${date(meeting.date)}`,
            `Besprechung ${meeting.no} am ${date(meeting.date)}`,
            `Meeting ${meeting.no} on ${date(meeting.date)}`,
          ),
        fb: {
          key: k,
          v: feedback(state).answerOf(user.id, pid, k),
          q: say('Bu uyarı doğru mu?', 'Trifft die Warnung zu?', 'Is this warning right?'),
          opts: [
            ['d', say('Doğru', 'Ja', 'Yes')],
            ['y', say('Yanlış alarm', 'Fehlalarm', 'False alarm')],
          ],
        },
        acts: [
          { k: 'onlem', key: k, text: say('Önlem al', 'Maßnahme', 'Take action') },
          { k: 'gecti', key: k, text: say('Giderildi', 'Erledigt', 'Resolved') },
        ],
      };
    });
}

export const followBlock = (state: State, user: Account, pids: number[]): Block => ({
  t: 'follow',
  items: filesOf(state)
    .filter(({ entry }) => pids.includes(entry.id))
    .map(({ entry: { id, number, name } }) => ({
      pid: id,
      label: joined(number, name),
      on: followed(state, user.id).has(id),
    })),
});
