import { asSeen } from '@/core/asSeen';
import { n0 } from '@/core/figures';
import type { MeetingsHost } from '../host';
import type { MeetingItem, MeetingsBoot } from '../records';

type Host = Pick<MeetingsHost, 'boot' | 'look' | 'send'>;

export const itemIn = ({ meetings, pinned_free }: MeetingsBoot, id: number) =>
  [...pinned_free, ...meetings.flatMap(({ items }) => items)].find(item => item.id === id);

export const pin = ({ boot, look, send }: Host, { id }: MeetingItem, isPinned: boolean) =>
  asSeen({
    shown: boot,
    look,
    read(now) {
      const item = itemIn(now, id);
      return { text: item?.text, pin: n0(item?.pin) > 0 };
    },
    wanted: { pin: isPinned },
    send: () => send('item_update', { id, pin: isPinned }),
  });

export const removeItem = ({ boot, look, send }: Host, { id }: MeetingItem) =>
  asSeen({
    shown: boot,
    look,
    read(now) {
      const item = itemIn(now, id);
      return { isThere: !!item, text: item?.text };
    },
    wanted: { isThere: false, text: undefined },
    send: () => send('item_delete', { id }),
  });

/** What whoever closes, opens or deletes a meeting decides by. */
const meetingIn = ({ meetings }: MeetingsBoot, id: number) => {
  const meeting = meetings.find(each => each.id === id);
  return { isThere: !!meeting, isClosed: meeting && n0(meeting.closed) > 0, items: meeting?.items.length };
};

/** Null when somebody else has done it: then the minutes have gone out already. */
export const closeMeeting = <Reply extends object>({ boot, look, send }: Host, id: number, lang: string) =>
  asSeen({
    shown: boot,
    look,
    read: now => ({ isClosed: meetingIn(now, id).isClosed }),
    wanted: { isClosed: true },
    send: () => send<Reply>('meeting_close', { id, lang }),
  });

export const reopenMeeting = ({ boot, look, send }: Host, id: number) =>
  asSeen({
    shown: boot,
    look,
    read: now => ({ isClosed: meetingIn(now, id).isClosed }),
    wanted: { isClosed: false },
    send: () => send('meeting_reopen', { id }),
  });

export const deleteMeeting = ({ boot, look, send }: Host, id: number) =>
  asSeen({
    shown: boot,
    look,
    read: now => meetingIn(now, id),
    wanted: { isThere: false, isClosed: undefined, items: undefined },
    send: () => send('meeting_delete', { id }),
  });
