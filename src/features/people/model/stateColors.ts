import { W } from '@/kit/tables';

/** Of a certificate, wherever it stands. */
export const STATE_COLORS: Record<string, string | undefined> = {
  ok: W.ok,
  soon: W.soon,
  expired: W.red,
  missing: W.red,
};

/** For a line of text: what is in order reads as any other. */
export const stateStyle = (state = 'ok') => state !== 'ok' && { color: STATE_COLORS[state] };
