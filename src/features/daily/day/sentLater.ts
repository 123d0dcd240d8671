import { offline, onSent, removeItem, write } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { hoursIn, noteSent } from '../timesheet/ownHours';
import { bodyIn, shownDay, stampOf } from './ownDay';
import { type DaySaveBody, readDay } from './records';
import { askDay, askParts, dayName, partsName } from './request';
import { bodyOf, tellRefused } from './saving';
import { keep } from './useKept';

// A day can go out when its screen is gone.

/** Without signal the phone's copy would then show it as it was before. */
async function renew(name: string, ask: () => Promise<unknown>) {
  const at = Date.now();
  await ask().then(
    reply => keep(name, { reply, at }),
    () => {},
  );
}

const keyOf = ({ date, area, site, sub }: DaySaveBody) => ({ date, area, site, sub });

onSent(({ pid, key, at, ops }, replies) => {
  // The hours come last.
  if (key.startsWith('puantaj:') && replies[ops.length - 1]) noteSent({ pid, at, ops });
  const [record, , , area] = key.split(':');
  if (record !== 'daily' || !pid || !area) return;
  const body = bodyIn({ ops });
  if (body) renew(dayName(pid, keyOf(body)), () => askDay(pid, keyOf(body)));
  if (ops.length > (body ? 1 : 0)) renew(partsName(pid, area), () => askParts(pid, area));
});

const tried = new Set<string>();

/**
 * What its user has entered before it may have arrived first: hours from the timesheet, or an earlier save whose answer got
 * lost. The server then refuses the day as if someone else had saved it. Where nothing else differs, it is sent over that.
 */
async function sendOver(item: OfflineItem) {
  const { pid, ops, done } = item;
  const body = bodyIn(item);
  if (!pid || !body || done) return;
  const reply = await askDay(pid, keyOf(body)).catch(() => null);
  // The connection is gone again: the queue moves when it is back.
  if (!reply) return void tried.delete(item.id);
  const record = readDay(reply);
  const hours = hoursIn(pid, record, body.sub);
  const list = { parts: [], steps: [], type_names: {} };
  const { form, isNews } = shownDay({ record, waiting: item, list, parts: new Map(), hours }, null);
  if (isNews || stampOf(record) === body.base_saved_at) return;
  // By now its user may have sent another one, or given it up.
  if (!offline.read().failed.some(({ id }) => id === item.id)) return;
  const next = { ...bodyOf(record, body.sub, form), ...(body.clear && { clear: true }) };
  const request = { ...item, ops: ops.map(op => (op.body === body ? { ...op, body: next } : op)) };
  const written = await write(request);
  await removeItem(item.id);
  if (!written.queued) tellRefused(request.ops, written.results);
}

offline.watch(() => {
  for (const item of offline.read().failed) {
    if (tried.has(item.id)) continue;
    tried.add(item.id);
    if (item.key.startsWith('daily:')) sendOver(item).catch(() => {});
  }
});
