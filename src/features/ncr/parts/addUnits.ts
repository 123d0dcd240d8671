import { ask } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { NcrUnit } from '../records';
import { type PartsAdded, readPartsAdded } from '../replies';

const NAMED = 10;

/**
 * Adds parts to the record with this number; `send` posts `parts_add` with its key. Where another open record holds some
 * of them the user decides. Undefined: he has thought better of it, and nothing was added.
 */
export async function addUnits(
  send: (body: object) => Promise<unknown>,
  code: string,
  units: readonly NcrUnit[],
): Promise<PartsAdded | undefined> {
  const reply = readPartsAdded(await send({ units }));
  if (!reply.need_confirm) return reply;
  const mode = await askWhere(reply.warn, code);
  return mode === 'move' || mode === 'both' ? readPartsAdded(await send({ units, force: 1, mode })) : undefined;
}

function askWhere(held: PartsAdded['warn'], code: string) {
  const names = held.slice(0, NAMED).map(({ label, codes }) => dotted(label, codes.join(', ')));
  return ask<string | boolean>({
    title: wt('ncr.mv_q_t'),
    msg: [
      wt('ncr.mv_q', { n: held.length }),
      ...names,
      ...(held.length > NAMED ? ['…'] : []),
      '',
      wt('ncr.mv_q_s'),
    ].join('\n'),
    buttons: [
      { text: wt('common.cancel'), value: false, kind: 'secondary' },
      { text: wt('ncr.mv_move', { c: code }), value: 'move', kind: 'primary' },
      { text: wt('ncr.mv_both'), value: 'both', kind: 'indigo' },
    ],
  });
}
