import type { TextStyle } from 'react-native';
import { W } from '@/kit/tables';
import { F } from '@/ui/theme';
import type { Level, Tone } from './records';

const TAGS: Record<string, string> = { y: 'bad', r: 'bad', o: 'soon', w: 'soon', g: 'done', n: 'mut', k: 'mut' };

/** The tone of a `Tag` for one of the server's levels. */
export const tagTone = (level?: Level) => TAGS[level ?? ''];

const TEXTS: Record<string, TextStyle> = {
  bad: { color: W.red, fontFamily: F.sb },
  ok: { color: W.ok, fontFamily: F.sb },
};

/** How a text in one of the server's tones is written; undefined for a plain one. */
export const textTone = (tone?: Tone) => TEXTS[tone ?? ''];
