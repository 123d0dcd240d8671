import { useEffect, useMemo, useRef } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { useLive } from '@/core/liveStore';
import { held, offline, onSent, QUEUED_MSG, removeItem, write } from '@/core/offline/queue';
import type { OfflineItem, OfflineOp } from '@/core/offline/records';
import { api } from '@/core/server/client';
import type { ApiReply } from '@/core/server/request';
import { dotted, t } from '@/core/texts';
import { dropBase, loadBase } from '@/steel/base';
import { pkStatus } from '@/steel/packing';
import { AM } from '@/steel/packRights';
import type { PackList } from '@/steel/records';
import { type PackListState, readShippingModules, type ShippingModulesReply } from '../records';
import { actionOf, type KnownList } from './waiting';

type SendOptions = {
  /** A newer write of the same key takes the place of one that still waits or was refused. */
  key?: string;
  /** The page itself shows that it waits. */
  isQuiet?: boolean;
};

const byId = <T extends { id: string }>(lists: readonly T[] | undefined, id: unknown) =>
  lists?.find(list => String(list.id) === String(id));

/** The status that a change has given its list. */
function statusAfter(op: OfflineOp, { packlists }: ShippingModulesReply) {
  const { id, status } = op.body ?? {};
  const units = byId(packlists, id)?.units ?? [];
  const after: Record<string, unknown> = {
    pack_load: units.every(({ loaded }) => loaded) ? 'yuklendi' : 'hazirlik',
    ship_status: status,
    ship_receive: 'teslim',
  };
  return after[actionOf(op) ?? ''];
}

/** A project's packing lists: its steel, how the lists travel, and the one road for changes on that way. */
export function usePackLists(pid: number) {
  const base = useData(() => loadBase(pid), [pid], { focus: true, offline: `steel|${pid}` });
  const shipping = useData(async () => readShippingModules(await api(`${AM}?a=shipping&pid=${pid}`)), [pid], {
    focus: true,
    key: `ship|${pid}`,
  });
  // Several ticks in a row begin before the page is drawn again.
  const steel = useRef(base.data);
  steel.current = base.data;
  const { pending, failed } = useLive(offline);
  const isOurs = (item: OfflineItem) => item.kind === 'shipping' && item.pid === pid;

  function reloadBase() {
    dropBase(pid);
    return base.refresh();
  }
  async function reload() {
    await Promise.all([reloadBase(), shipping.refresh()]);
  }

  // The steel may be kept from a while ago, what travels is always fresh.
  const isBehind = useMemo(() => {
    const lists = new Map(base.data?.raw.packlists?.map(list => [String(list.id), list]));
    const isNews = ({ id, received_at }: PackListState) => {
      const list = lists.get(String(id));
      return !list || !list.received_at !== !received_at;
    };
    return !!base.data && !!shipping.data?.packlists.some(isNews);
  }, [base.data, shipping.data]);
  useEffect(() => {
    if (isBehind && !base.refreshing) reloadBase();
  }, [isBehind]);

  /** Shows what a change has become, be it answered at once or later. */
  function take(ops: readonly OfflineOp[], reply?: ApiReply) {
    if (!reply?.packlists) return reload();
    const next = readShippingModules(reply);
    shipping.change(async () => next, 'reply');
    for (const op of ops) moveList(op.body?.id, statusAfter(op, next));
  }

  /** Ticks come by the dozen, and the steel is much to load: it is asked for again only when a list has moved on. */
  function moveList(id: unknown, status: unknown) {
    const known = steel.current;
    const list = byId(known?.raw.packlists, id);
    if (!known || !list || !status || list.status === status) return;
    const packlists = known.raw.packlists?.map(each => (each === list ? { ...list, status: String(status) } : each));
    steel.current = { ...known, raw: { ...known.raw, packlists } };
    base.setData(steel.current);
    reloadBase();
  }

  useEffect(() =>
    onSent((item, replies) => {
      if (isOurs(item)) take(item.ops, replies.at(-1));
    }),
  );

  // Most likely somebody else was faster.
  const refused = failed.filter(isOurs).length;
  const refusedBefore = useRef(refused);
  useEffect(() => {
    if (refused > refusedBefore.current) reload();
    refusedBefore.current = refused;
  }, [refused]);

  async function send(label: string, ops: OfflineOp[], { key, isQuiet }: SendOptions = {}) {
    const before = key ? await held(key) : [];
    try {
      const written = await write<ShippingModulesReply>({ kind: 'shipping', label, pid, ops, key });
      for (const item of before) if (item.state === 'failed') await removeItem(item.id);
      if (!written.queued) take(ops, written.data);
      else if (!isQuiet) say(t('Bağlantı yok'), QUEUED_MSG);
      return written;
    } catch (error) {
      reload();
      throw error;
    }
  }

  /**
   * To be asked before a list is moved on. False when it is gone, which the page tells; it fails when a
   * colleague has moved it. Without a connection everything is as it is known here.
   */
  async function isAsKnown({ list, status }: KnownList): Promise<boolean> {
    const now = await base.change(() => loadBase(pid, true), 'reply').catch(() => null);
    const found = now ? byId(now.raw.packlists, list.id) : list;
    if (found && found.status !== list.status && found.status !== status) {
      shipping.refresh();
      throw new Error(dotted(t('Bu arada değişti'), pkStatus(found.status ?? '')));
    }
    return !!found;
  }

  /** Everything as it is by now, also in view. */
  async function look() {
    dropBase(pid);
    const [steel, { packlists }] = await Promise.all([base.look(), shipping.look()]);
    return { base: steel, stateOf: (list: PackList) => byId(packlists, list.id) };
  }

  return {
    /** For the page: the lists show without the rights, and a failure of either can be tried again. */
    query: {
      data: base.data,
      err: base.err || shipping.err,
      status: base.status,
      refreshing: base.refreshing || shipping.refreshing,
      refresh: reload,
    },
    shipping: shipping.data,
    stateOf: (list: PackList) => byId(shipping.data?.packlists, list.id),
    waiting: useMemo(() => pending.filter(isOurs), [pending, pid]),
    look,
    reload,
    send,
    isAsKnown,
  };
}
