import { useEffect, useRef, useState } from 'react';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useSheet } from '@/kit/useSheet';
import { type PurchaseBoot, type PurchaseRow, readPurchaseBoot, type SimilarRequest } from '../records';
import { type Created, createRequests } from '../rules/create';
import { buyPath, type Place } from '../rules/places';
import { type RequestBody, type RequestDraft, requestBody, requestFault } from '../rules/request';
import { uploadAll } from '../rules/requestFiles';

type Made = Extract<Created, { created: unknown }>['created'];

/** What a request has made that seemed to fail: an answer may get lost on its way. It isn't made again. */
async function madeBy({ lines }: RequestBody, place: Place, before: PurchaseRow[], me: number): Promise<Made> {
  const { rows } = readPurchaseBoot(await api(buyPath(place, 'boot')));
  const known = new Set(before.map(({ id }) => id));
  const titles = new Set(lines.map(({ what }) => what.trim()));
  const made = rows.filter(
    ({ id, title, by_id, entered_by_id }) =>
      !known.has(id) && titles.has(title) && (by_id === me || entered_by_id === me),
  );
  return made.length < lines.length ? [] : made;
}

/** Sends a new request with its files, once; what looks like another one only when the user says so. */
export function useSending(place: Place, boot: PurchaseBoot, onSent: () => void) {
  const [made, setMade] = useState<Made | null>(null);
  const [isSending, setSending] = useState(false);
  const [doubt, openDoubt, closeDoubt] = useSheet<{ body: RequestBody; similar: SimilarRequest[] }>();
  const own = useRef({
    isShown: true,
    before: boot.rows,
    uploaded: new Map<string, string>(),
    failed: null as RequestBody | null,
  }).current;
  useEffect(() => {
    own.isShown = true;
    return () => {
      own.isShown = false;
    };
  }, [own]);

  async function submit(body: RequestBody, isSure = false) {
    try {
      const found = isSame(own.failed, body) ? await madeBy(body, place, own.before, boot.me.id) : [];
      const reply = found.length
        ? { created: found }
        : await createRequests(place, isSure ? { ...body, dup_ok: 1 } : body);
      if (!own.isShown) return;
      if ('similar' in reply) return openDoubt({ body, similar: reply.similar });
      closeDoubt();
      setMade(reply.created);
      onSent();
    } catch (error) {
      own.failed = body;
      throw error;
    }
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
      const files = await uploadAll(place, draft.files, own.uploaded, () => own.isShown);
      if (files) await submit(requestBody(draft, boot.today, files));
    });
  }

  const sendAnyway = (body: RequestBody) => run(() => submit(body, true));

  return { made, isSending, send, doubt, closeDoubt, sendAnyway };
}
