import { wt } from '@/core/server/webDict';
import { Tag } from '@/kit/Tag';
import type { Certificate } from '../model/records';

const STATES: Record<Certificate['state'], [tone: string, key: string]> = {
  expired: ['bad', 'tm2.expired'],
  soon: ['soon', 'tm2.soon'],
  ok: ['done', 'pl.valid'],
};

/** Whether a certificate is valid, and whether somebody has verified it. */
export function CertState({ cert: { state, ok } }: { cert: Certificate }) {
  const [tone, key] = STATES[state] ?? STATES.ok;
  return (
    <>
      <Tag tone={tone} text={wt(key)} />
      {!ok && <Tag tone="prog" text={wt('tm2.hse_wait')} />}
    </>
  );
}
