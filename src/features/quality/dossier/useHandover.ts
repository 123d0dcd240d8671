import { useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useSheet } from '@/shared/forms/useSheet';
import { publishDossier } from './load';
import type { DeliveryReply, DossierCover } from './records';
import { useUnsent } from './unsent';
import { type DossierDesk, withStored } from './useDossier';

type Options = {
  pid: number;
  cover: DossierCover;
  query: DataQuery<DossierDesk>;
  /** Runs first: the customer gets what the server has. */
  saveFirst: () => Promise<void>;
  /** The handover is stored; the dossier is on its way to the portal. */
  onStored: () => void;
};

/** The handover to the customer: it is stored, then the dossier is published in his portal. */
export function useHandover({ pid, cover, query, saveFirst, onStored }: Options) {
  const [isRunning, setRunning] = useState(false);
  const [unsent, keepUnsent] = useUnsent(pid);
  const [openItems, askAbout, closeOpenItems] = useSheet<DeliveryReply>();

  async function publish(handedOver: DossierCover) {
    await publishDossier(pid, handedOver);
    await keepUnsent(null);
  }

  async function deliver(isOn: boolean, date: string, force = false) {
    if (isOn) await saveFirst();
    const reply = await query.change(
      () =>
        api<DeliveryReply>(`/api/kapanis.php?a=qd_delivered&pid=${pid}`, {
          on: isOn ? 1 : 0,
          date,
          force: force ? 1 : 0,
        }),
      (desk, { confirm, delivered }) => (confirm ? desk : withStored(desk, { delivered })),
    );
    if (reply?.confirm) return askAbout(reply);
    closeOpenItems();
    onStored();
    await keepUnsent(isOn ? cover : null);
    if (isOn) await publish(cover);
  }

  /** One at a time: each leaves the handover in another state. */
  async function alone(deed: Promise<void>) {
    setRunning(true);
    await deed.finally(() => setRunning(false));
  }

  return {
    isRunning,
    /** Handed over, but not in the portal yet. */
    isUnsent: !!unsent && !!query.data?.context.delivered?.at,
    openItems,
    closeOpenItems,
    deliver: (...how: Parameters<typeof deliver>) => alone(deliver(...how)),
    publishAgain: async () => unsent && alone(publish(unsent)),
  };
}
