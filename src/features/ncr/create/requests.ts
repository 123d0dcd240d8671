import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { ncrPath } from '../model/path';
import type { NcrCreated } from '../pieces';
import { type NcrScope, readNcrList } from '../records';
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
