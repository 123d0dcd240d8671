import { confirm } from '@/core/dialogs';
import { sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import type { WorkUnit } from '@/steel/workRecords';
import { stateOf } from '../units/changes';
import { awayN, canWork } from '../units/model';
import type { Setting } from './setting';
import type { Work } from './useWork';

/** The client's acceptance: nobody gives it in passing. */
const ACCEPTANCE = ['kab', 'iso_test_ka'];

/** The steps that the user may enter. */
export const openSteps = ({ cols, lock }: Setting) =>
  cols.flatMap(({ key, name }): Option[] => (lock.includes(key) ? [] : [[key, name]]));

/** Those of them that "all steps" finishes. */
export const allSteps = (setting: Setting) =>
  openSteps(setting).flatMap(([key]) => (ACCEPTANCE.includes(key) ? [] : key));

/** Finishes steps of parts, as far as they have them, after a question. `place` says where the parts are. */
export async function finishSteps(
  work: Work,
  setting: Setting,
  units: readonly WorkUnit[],
  steps: readonly string[],
  place = '',
): Promise<boolean> {
  const changes = steps.flatMap(sk =>
    units.flatMap(unit => (canWork(setting, unit, sk) ? { key: unit.key, sk, v: 100, seen: stateOf(unit, sk) } : [])),
  );
  const n = new Set(changes.map(({ key }) => key)).size;
  const away = setting.area === 'site' ? sum(units, awayN) : 0;
  const isAll = steps.length > 1;
  const namesOf = (isMeant: boolean) =>
    openSteps(setting).flatMap(([key, name]) => (steps.includes(key) === isMeant ? name : []));
  const names = namesOf(true).join(', ');
  const others = namesOf(false).join(', ');
  const s = isAll ? t('Tüm adımlar') : names;
  const what = [
    place,
    isAll && names,
    away > 0 && t('Henüz gelmeyen {n} adet açık kalır.', { n: away }),
    isAll && others && t('Açık kalır: {l}', { l: others }),
  ];
  const isSure = await confirm(
    wt('hg.stage_all_q', { n, s }),
    what.filter(Boolean).join('\n'),
    wt('hg.step_done', { s }),
  );
  if (isSure) work.save(changes);
  return isSure;
}
