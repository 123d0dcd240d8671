import { fmtD } from '@/core/dates';
import { dotted } from '@/core/texts';
import type { NcrMulti, NcrPart, NcrPartPhoto, NcrStage, NcrStageTemplate } from '../records';
import { APP_WORDS } from './names';

type Stages = Pick<NcrMulti, 'stages'>;

/** In the language's own words, else in any. */
export const stageName = (stage: NcrStage | undefined, { lang } = APP_WORDS) =>
  stage?.[lang] || stage?.tr || stage?.de || stage?.en || '';

/** Its parts wait for their check. */
export const lastStage = ({ stages }: Stages) => stages.length - 1;

/** "new", "fix" while it is repaired, "wait" for its check, "ok". */
export function partState({ state, chk_at, stage }: NcrPart, multi: Stages): string {
  if (state) return state;
  if (chk_at) return 'ok';
  if (stage >= lastStage(multi)) return 'wait';
  return stage > 0 ? 'fix' : 'new';
}

/** Was rejected and hasn't come back for its check. */
export const isSentBack = (part: NcrPart, multi: Stages) =>
  !!part.rej && !['ok', 'wait'].includes(partState(part, multi));

export function partStateText(part: NcrPart, multi: Stages, words = APP_WORDS): string {
  const state = partState(part, multi);
  return dotted(
    isSentBack(part, multi) && words.text('ncr.ps.rej'),
    words.text(`ncr.ps.${state}`),
    state === 'fix' && stageName(multi.stages[part.stage], words),
  );
}

/** Who accepted or rejected it, or how far its repair is. */
export function partRemark(part: NcrPart, multi: Stages, { text } = APP_WORDS): string {
  const { chk_by, chk_at, rej, stage } = part;
  const state = partState(part, multi);
  if (state === 'ok') return dotted(chk_by, fmtD(chk_at));
  if (rej) return dotted(rej.note && `"${rej.note}"`, rej.by, fmtD(rej.at));
  return state === 'fix' ? text('ncr.ps.step', { a: stage, n: lastStage(multi) }) : '';
}

/** Was photographed before the repair began. */
export const hasStart = ({ photos }: NcrPart) =>
  photos.some(({ k, rj, st, ph }) => !k && !rj && (st === 0 || (st == null && ph === 'b')));

/** Has a photo for its check that the checker hasn't dealt with. */
export const hasCtl = ({ photos }: NcrPart) => photos.some(({ k, rv }) => k && !rv);

type PhotoGroup = { key: string; caption: string; photos: NcrPartPhoto[] };

/** A part's photos by stage, then those for its check and those of rejections. */
export function photoGroups({ photos }: NcrPart, multi: Stages, words = APP_WORDS): PhotoGroup[] {
  const last = lastStage(multi);
  const groupOf = ({ rj, k, st, ph }: NcrPartPhoto) => {
    if (rj) return 'rj';
    if (k) return 'k';
    if (st == null) return ph === 'b' ? '0' : 'k';
    return st >= last ? 'k' : String(st);
  };
  const captionOf = (group: string) => {
    if (group === 'k' || group === 'rj') return words.text(`ncr.ph_g${group}`);
    const s = stageName(multi.stages[Number(group)], words);
    return group === '0' ? words.text('ncr.ph_g0', { s }) : s;
  };
  return [...Array.from({ length: last }, (_, stage) => String(stage)), 'k', 'rj'].flatMap(key => {
    const own = photos.filter(photo => groupOf(photo) === key);
    return own.length ? [{ key, caption: captionOf(key), photos: own }] : [];
  });
}

export const followersText = ({ followers }: Pick<NcrMulti, 'followers'>) =>
  followers.map(({ name }) => name).join(', ');

/** "Weld repair: grind · weld · check" */
export function templateName({ name, code, stages }: NcrStageTemplate): string {
  const title = name ? APP_WORDS.text(`ncr.tpl.${name}`) : (code ?? '');
  const steps = stages.slice(1).map(stage => stageName(stage));
  return `${title}: ${steps.join(' · ')}`;
}
