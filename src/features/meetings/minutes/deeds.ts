import { asSeen } from '@/core/asSeen';
import { decide } from '@/core/decide';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted } from '@/core/texts';
import { forgetTask } from '../../tasks/base/forgetTask';
import type { MeetingsHost, Opened } from '../host';
import type { Meeting, MeetingItem, MeetingsBoot } from '../records';

type Host = Pick<MeetingsHost, 'pid' | 'data' | 'look' | 'send'>;

export const itemsIn = ({ meetings, pinned_free }: MeetingsBoot) => [
  ...pinned_free,
  ...meetings.flatMap(({ items }) => items),
];

export const itemIn = (boot: MeetingsBoot, id: number) => itemsIn(boot).find(item => item.id === id);

/** In whose minutes an entry stands; in none when it was pinned without a meeting. */
export const meetingOf = ({ meetings }: MeetingsBoot, id: number) =>
  meetings.find(({ items }) => items.some(item => item.id === id));

const isClosed = (meeting?: Pick<Meeting, 'closed'>) => toNumber(meeting?.closed) > 0;

/** Minutes that have gone out stay as they are: somebody may have closed them while the user was typing. */
export function checkOpen(meeting?: Meeting) {
  if (meeting && isClosed(meeting)) throw new Error(dotted(meeting.no, wt('meet.closed')));
}

export const pin = ({ data: boot, look, send }: Host, { id }: MeetingItem, isPinned: boolean) =>
  asSeen({
    shown: boot,
    look,
    read(now) {
      const item = itemIn(now, id);
      return { text: item?.text, pin: toNumber(item?.pin) > 0, isClosed: isClosed(meetingOf(now, id)) };
    },
    wanted: { pin: isPinned },
    send: () => send('item_update', { id, pin: isPinned }),
  });

/** A task goes with its entry, and the minutes show little of it. */
function withTask(boot: MeetingsBoot, id: number) {
  const item = itemIn(boot, id);
  return item && { ...item, task: boot.tasks.find(task => task.id === item.task?.id) ?? item.task };
}

export async function removeItem({ pid, data: boot, look, send }: Host, item: MeetingItem) {
  const { id } = item;
  await decide({
    shown: withTask(boot, id),
    look: async () => withTask(await look(), id),
    find: now => now,
    wanted: null,
    send: () => send('item_delete', { id }),
  });
  forgetSheets<{ item?: MeetingItem }>(`meetings ${pid}`, sheet => sheet.item?.id === id);
  if (item.task) forgetTask(pid, item.task.id);
}

const meetingIn = ({ meetings }: MeetingsBoot, id: number) => meetings.find(each => each.id === id);

/** Whoever is there ticks off his tasks just then: the minutes tell that live. */
const withoutTicks = ({ carry: _, items, ...meeting }: Meeting) => ({
  ...meeting,
  items: items.map(({ task, ...item }) => ({ ...item, task: task && { ...task, status: '' } })),
});

/** Null when somebody else has done it: then the minutes have gone out already. */
export const closeMeeting = <Reply extends object>({ data: boot, look, send }: Host, id: number, lang: string) =>
  decide<MeetingsBoot, Meeting, Reply | undefined>({
    shown: boot,
    look,
    find: now => meetingIn(now, id),
    wanted: { closed: true },
    as: withoutTicks,
    send: () => send<Reply>('meeting_close', { id, lang }),
  });

export const reopenMeeting = ({ data: boot, look, send }: Host, id: number) =>
  asSeen({
    shown: boot,
    look,
    read: now => ({ isClosed: isClosed(meetingIn(now, id)) }),
    wanted: { isClosed: false },
    send: () => send('meeting_reopen', { id }),
  });

export async function deleteMeeting({ pid, data: boot, look, send }: Host, id: number) {
  await decide({
    shown: boot,
    look,
    find: now => meetingIn(now, id),
    wanted: null,
    as: withoutTicks,
    send: () => send('meeting_delete', { id }),
  });
  const items = meetingIn(boot, id)?.items ?? [];
  // A new note that waits can still go into another meeting.
  forgetSheets<Opened>(`meetings ${pid}`, opened =>
    opened.sheet === 'meeting'
      ? opened.meeting?.id === id
      : opened.sheet === 'note' && items.some(item => item.id === opened.item?.id),
  );
}
