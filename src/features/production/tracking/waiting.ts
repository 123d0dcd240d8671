import { useLive } from '@/core/liveStore';
import { ownWork } from '@/core/session/ownWork';
import type { TrackingImport } from './importForm';

/** A form that has been read and isn't sent yet, and why it takes something back. */
export type WaitingForm = { found: TrackingImport; reason?: string; isSending?: boolean };

const forms = ownWork<WaitingForm | null>(null);

export function useWaitingForm(pid: number) {
  const own = forms(pid);
  return {
    form: useLive(own),
    setForm: (found: TrackingImport) => own.write({ found, reason: own.read()?.reason }),
    /** Null lets go of the form. Nothing happens when another one has taken its place. */
    changeForm(found: TrackingImport, change: Partial<WaitingForm> | null) {
      const form = own.read();
      if (form?.found === found) own.write(change && { ...form, ...change });
    },
  };
}
