import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { ncrPath } from '../model/path';
import type { NcrCreated } from '../pieces';
import { type NcrScope, type NcrStageTemplate, readNcrList } from '../records';
import { fromTemplate, stagesBody } from '../repair/plan';
import type { CreateBody } from './form';

/**
 * `lost` are earlier tries whose answer never came: what they may have stored isn't stored twice unasked. Undefined: what he
 * has typed by now waits in the form.
 */
export async function createNcr(
  scope: NcrScope,
  body: CreateBody,
  lost: readonly CreateBody[],
): Promise<NcrCreated | undefined> {
  if (body.dtype === 'missing' && lost.some(({ dtype }) => dtype === 'missing')) {
    // It has gone to purchasing, where this screen can't look.
    const question = t('Bağlantı koptu, eksik parça bildirilmiş olabilir. Yeniden bildirilsin mi?');
    if (!(await confirm(wt('ncr.new'), question))) return undefined;
  } else if (lost.length) {
    const item = await storedAs(body.project_id, lost);
    const question = t('Bağlantı koptu, ama kayıt oluşmuş: {c}. İkinci kez açılsın mı?', { c: item?.code });
    if (item && !(await confirm(wt('ncr.new'), question, t('Yine de aç')))) {
      return isSame(body, lost.at(-1)) ? { item } : undefined;
    }
  }
  return api(ncrPath(scope, 'create'), body);
}

async function storedAs(pid: number, lost: readonly CreateBody[]) {
  const { items } = readNcrList(await api(ncrPath({ pid, area: '' }, 'list')));
  return items.find(item =>
    lost.some(
      ({ kind, id, dtype, body }) =>
        `${item.unit_kind}:${item.unit_id}` === `${kind}:${id}` &&
        item.dtype === dtype &&
        item.descr?.trim() === body.trim(),
    ),
  );
}

/** What a new record gets besides. It is there already: one failure doesn't keep the other from being tried. */
export async function complete(
  scope: NcrScope,
  key: string,
  { kind, id }: CreateBody,
  template?: NcrStageTemplate,
): Promise<string[]> {
  const failures: string[] = [];
  const send = (what: string, action: string, more: object) =>
    api(ncrPath(scope, action), { key, ...more }).catch(error => failures.push(`${wt(what)}: ${messageOf(error)}`));
  if (template) await send('ncr.stg_h2', 'stages_save', { stages: stagesBody(fromTemplate(template.stages)) });
  await send('ncr.part', 'parts_add', { units: [{ kind, id }], force: 1 });
  return failures;
}
