import { liveStore, useLive } from '@/core/liveStore';
import { workKey } from '@/core/session/workKey';
import type { TrackingImport } from './importForm';

/** A form that has been read and isn't sent yet, and why it takes something back. */
export type WaitingForm = { found: TrackingImport; reason?: string; isSending?: boolean };

const forms = liveStore<Record<string, WaitingForm | undefined>>({});

/** The form still waits when its user comes back to the screen, changes the language or has had to sign in again. */
export function useWaitingForm(pid: number) {
  const key = workKey(pid);
  const write = (next?: WaitingForm) => forms.write({ ...forms.read(), [key]: next });
  return {
    form: useLive(forms)[key],
    setForm: (found: TrackingImport) => write({ found, reason: forms.read()[key]?.reason }),
    /** Null lets go of the form. Nothing happens when another one has taken its place. */
    changeForm(found: TrackingImport, change: Partial<WaitingForm> | null) {
      const form = forms.read()[key];
      if (form?.found === found) write(change ? { ...form, ...change } : undefined);
    },
  };
}
