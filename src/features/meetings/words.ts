import { dayDate } from '@/core/dates';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { kindOf } from '../tasks/base/MeetingLink';
import { nameWithAbsence } from '../tasks/base/members';
import type { MeetingRef } from '../tasks/base/records';
import type { Member } from './records';

/** "B-04 · Wochenbesprechung · Di 05.01.2030" */
export const labelOf = (meeting?: MeetingRef | null) =>
  meeting ? dotted(meeting.no, kindOf(meeting), dayDate(meeting.date)) : wt('meet.no_meeting');

export const roleText = ({ role }: Pick<Member, 'role'>) => role && (wt(`role.${role}`) || role);

/** Who can be chosen; of two with the same name, each with his role. */
export const memberOptions = (members: readonly Member[]) =>
  members.map((member): Option<number> => {
    const { id, name, away } = member;
    const isTwice = members.some(other => other.id !== id && other.name === name);
    return [id, nameWithAbsence({ name: isTwice ? dotted(name, roleText(member)) : name, away })];
  });

export type Sent = { sent?: number | string | null; mail_error?: string | null };

/** How many got a mail, and also who got none. */
export function tellSent({ sent, mail_error }: Sent, otherwise: string) {
  const n = toNumber(sent);
  if (n) return say(wt('meet.sent_toast', { n }), mail_error ?? '');
  return say(mail_error || otherwise);
}
