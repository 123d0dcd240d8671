import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';
import { useSheet } from '@/kit/useSheet';
import { publishDossier } from './load';
import type { DeliveryReply, DossierCover } from './records';
import { useUnsent } from './unsent';
import { type DossierData, withStored } from './useDossier';

type Options = {
  pid: number;
  query: DataQuery<DossierData>;
  /** Runs first: the customer gets what the server has, which is the answer. */
  save: () => Promise<DossierCover>;
  /** The handover is stored; the dossier is on its way to the portal. */
  onStored: () => void;
};

/** It takes minutes over a weak connection, also when its screen is left. */
const running = ownWork(false);

/** The handover to the customer: it is stored, then the dossier is published in his portal. */
export function useHandover({ pid, query, save, onStored }: Options) {
  const run = running(pid);
  const [unsent, keepUnsent] = useUnsent(pid);
  const [openItems, askAbout, closeOpenItems] = useSheet<DeliveryReply>();
  const { delivered, me = '' } = query.data?.context ?? {};

  async function publish(cover: DossierCover) {
    await publishDossier(pid, cover);
    await keepUnsent(null);
  }

  async function deliver(isOn: boolean, date: string, force = false) {
    const cover = isOn ? await save() : null;
    const body = { on: isOn ? 1 : 0, date, force: force ? 1 : 0 };
    const reply = await asSeen({
      shown: delivered,
      look: async () => (await query.look()).context.delivered,
      read: now => ({ at: now?.at?.slice(0, 10) ?? '', by: now?.by ?? '' }),
      wanted: isOn ? { at: date, by: me } : { at: '', by: '' },
      async send() {
        // The answer may be lost, and the handover stored all the same.
        if (cover) await keepUnsent({ cover });
        return query.change(
          () => api<DeliveryReply>(`/api/kapanis.php?a=qd_delivered&pid=${pid}`, body),
          (data, { confirm, delivered }) => (confirm ? data : withStored(data, { delivered })),
        );
      },
    });
    await keepUnsent(cover && !reply?.confirm ? { cover, by: reply?.delivered?.by ?? me } : null);
    if (reply?.confirm) return askAbout(reply);
    closeOpenItems();
    onStored();
    if (cover) await publish(cover);
  }

  /** One at a time: each leaves the handover in another state. */
  async function alone(deed: () => Promise<void>) {
    if (run.read()) return;
    run.write(true);
    await deed().finally(() => run.write(false));
  }

  return {
    isRunning: useLive(run),
    /** Handed over, but not in the portal yet. What a colleague has handed over since, he has published himself. */
    isUnsent: !!unsent && !!delivered?.at && (unsent.by ?? delivered.by) === delivered.by,
    openItems,
    closeOpenItems,
    deliver: (...how: Parameters<typeof deliver>) => alone(() => deliver(...how)),
    publishAgain: async () => unsent && alone(() => publish(unsent.cover)),
  };
}
