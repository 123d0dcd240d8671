import type { Account } from '../state';
import type { Channel } from './records';

// isMuted(user, type, channel)           whether he wants this type of notification on his phone, or by e-mail
// setMuted(user, type, channel, isMuted)
// isQuietFor(user)                       his phone stays silent at this hour

export const isMuted = ({ muted }: Account, type: string, channel: Channel) => !!muted?.[channel]?.includes(type);

const ZONES: Record<string, string> = { DE: 'Europe/Berlin', TR: 'Europe/Istanbul' };

export function isQuietFor({ quiet, tz = 'DE' }: Account, now = new Date()) {
  const [from, to] = (quiet ?? '').split('-');
  if (!from || !to) return false;
  const time = now.toLocaleTimeString('de-DE', { timeZone: ZONES[tz], hour: '2-digit', minute: '2-digit' });
  return from < to ? from <= time && time < to : from <= time || time < to;
}

export function setMuted(user: Account, type: string, channel: Channel, isMuted: boolean) {
  const others = (user.muted?.[channel] ?? []).filter(each => each !== type);
  user.muted = { ...user.muted, [channel]: isMuted ? [...others, type] : others };
}
