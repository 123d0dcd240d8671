import { useEffect, useRef, useState } from 'react';
import { amountParse } from '@/core/numbers';
// biome-ignore lint/plugin: one form makes several requests, and the server may ask about others like them.
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useSheet } from '@/kit/useSheet';
import { useSentFiles } from '@/shared/forms/useSentFiles';
import { type PurchaseBoot, readPurchaseBoot, type SimilarRequest } from '../records';
import { type Created, createRequests } from '../rules/create';
import { countText } from '../rules/goods';
import { buyPath, type Place } from '../rules/places';
import { type RequestBody, type RequestDraft, requestBody, requestFault } from '../rules/request';
import { uploadAll } from '../rules/requestFiles';

type Made = Extract<Created, { created: unknown }>['created'];

const textOf = (what: string, spec: string | null | undefined, qty: number | null | undefined, unit?: string | null) =>
  dotted(what.trim(), spec?.trim(), countText(qty, unit));

type Form = {
  /** Of its draft. */
  name: string;
  isTyped: boolean;
  place: Place;
  boot: PurchaseBoot;
  onSent: () => void;
};

/** Sends a new request with its files, once; what looks like another one only when the user says so. */
export function useSending({ name, isTyped, place, boot, onSent }: Form) {
  const createOnce = useCreateOnce<number, Created>(name, isTyped);
  const [made, setMade] = useState<Made | null>(null);
  const [isSending, setSending] = useState(false);
  const [doubt, openDoubt, closeDoubt] = useSheet<{ body: RequestBody; similar: SimilarRequest[] }>();
  const uploaded = useSentFiles(name, isTyped);
  const own = useRef({ isShown: true }).current;
  useEffect(() => {
    own.isShown = true;
    return () => {
      own.isShown = false;
    };
  }, [own]);

  async function submit(body: RequestBody, isSure = false) {
    const texts = body.lines.map(({ what, spec, qty, unit }) => textOf(what, spec, amountParse(qty), unit));
    const reply = await createOnce({
      known: boot.rows.map(({ id }) => id),
      body: { ...body, ...texts },
      send: () => createRequests(place, isSure ? { ...body, dup_ok: 1 } : body),
      async find(isMine) {
        const { rows, me } = readPurchaseBoot(await api(buyPath(place, 'boot')));
        const created = rows.filter(({ id, title, desc, qty, unit, by_id, entered_by_id }) => {
          return [by_id, entered_by_id].includes(me.id) && isMine(id, textOf(title, desc, qty, unit));
        });
        return created.length ? { reply: { created } } : undefined;
      },
    });
    if (!reply || !own.isShown) return;
    if ('similar' in reply) return openDoubt({ body, similar: reply.similar });
    closeDoubt();
    setMade(reply.created);
    onSent();
  }

  async function run(work: () => Promise<void>) {
    setSending(true);
    await inWords(work()).finally(() => setSending(false));
  }

  function send(draft: RequestDraft) {
    const fault = requestFault(draft, boot.today);
    // Worded to follow the name of its field.
    const field = fault?.[0] === 'late.future' ? `${wt('late.req_on')} ` : '';
    if (fault) throw new Error(field + wt(...fault));
    // It wouldn't go out, and nobody would miss it until the rest has arrived.
    const nameless = draft.lines.findIndex(({ what, spec, qty }) => !what.trim() && !!(spec + qty).trim());
    if (nameless >= 0) throw new Error(t('{n}. satırda ne gerektiğini yazın.', { n: nameless + 1 }));
    return run(async () => {
      const files = await uploadAll(place, draft.files, uploaded, () => own.isShown);
      if (files) await submit(requestBody(draft, boot.today, files));
    });
  }

  const sendAnyway = (body: RequestBody) => run(() => submit(body, true));

  return { made, isSending, send, doubt, closeDoubt, sendAnyway };
}
