import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { ncrPath } from '../model/path';
import { loadNcr } from '../model/saveNcr';
import type { NcrRecord, NcrScope, NcrStageTemplate } from '../records';
import { fromTemplate, stagesBody } from '../repair/plan';
import { isUnplanned } from '../sheet/rules';
import type { CreateBody } from './form';

type Missing = { action: 'stages_save' | 'parts_add'; body: object };

/** What a new record is still to get, by its key. The app may be closed before it is sent. */
const missing = ownWork<readonly Missing[]>([], 'ncr missing');

/** What a new record gets besides. It is there already: one failure doesn't keep the other from being tried. */
export function complete(scope: NcrScope, key: string, { kind, id }: CreateBody, template?: NcrStageTemplate) {
  const plan = template && { stages: stagesBody(fromTemplate(template.stages)) };
  missing(key).write([
    ...(plan ? [{ action: 'stages_save', body: plan } as const] : []),
    { action: 'parts_add', body: { units: [{ kind, id }], force: 1 } },
  ]);
  return sendMissing(scope, key);
}

/** Gives what has failed. Only what the server refuses isn't tried again. */
async function sendMissing(scope: NcrScope, key: string): Promise<string[]> {
  const own = missing(key);
  const failures: string[] = [];
  for (const each of own.read()) {
    try {
      await api(ncrPath(scope, each.action), { key, ...each.body });
    } catch (error) {
      failures.push(`${wt(each.action === 'parts_add' ? 'ncr.part' : 'ncr.stg_h2')}: ${messageOf(error)}`);
      if (failureOf(error).kind !== 'reject') continue;
    }
    own.write(own.read().filter(other => other !== each));
  }
  return failures;
}

/** A record with all that it was to get, unless somebody has seen to that meanwhile. */
export async function loadComplete(scope: NcrScope, key: string): Promise<NcrRecord> {
  const record = await loadNcr(scope, key);
  const own = missing(key);
  if (!own.read().length) return record;
  const { multi } = record;
  const isDue = { stages_save: !multi || isUnplanned(multi), parts_add: !multi?.parts.length };
  own.write(own.read().filter(({ action }) => isDue[action]));
  await sendMissing({ ...scope, pid: record.project_id }, key);
  return loadNcr(scope, key);
}
