import type { Account } from '../state';
import type { Channel } from './records';

// isMuted(user, type, channel)           whether he wants this type of notification on his phone, or by e-mail
// setMuted(user, type, channel, isMuted)

export const isMuted = ({ muted }: Account, type: string, channel: Channel) => !!muted?.[channel]?.includes(type);

export function setMuted(user: Account, type: string, channel: Channel, isMuted: boolean) {
  const others = (user.muted?.[channel] ?? []).filter(each => each !== type);
  user.muted = { ...user.muted, [channel]: isMuted ? [...others, type] : others };
}
