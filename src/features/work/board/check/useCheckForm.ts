import { useMemo, useRef } from 'react';
import { useData } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { PickedPhoto } from '@/ui/photos';
import { sendNew } from '../../forms/sendNew';
import { type SentPhotos, sendPhotos } from '../../forms/sendPhotos';
import type { AwCheckAt } from '../context';
import type { AwCheckKey, AwReport, AwReportBody, AwReportSaved } from '../records';
import { type AwReportDraft, awReportDraft } from '../rulesReport';
import { loadAwReport } from './openAwReport';
import { resultText } from './resultText';

/** `picked` are photos that the server doesn't have yet. */
type Values = AwReportDraft & { picked: PickedPhoto[] };

/** What the parts of the form are told. */
export type CheckForm = {
  check: AwCheckKey;
  reply: AwReport;
  values: Values;
  edit: (change: Partial<Values>) => void;
};

/** The report of a check, what the user changes in it, and its saving. */
export function useCheckForm(pid: number, { unit, k, check }: AwCheckAt) {
  const place = `${pid}|${unit}|${k}|${check}`;
  const load = async () => ({ place, reply: await loadAwReport(pid, { unit, k, check }) });
  const q = useData(load, [place], { changes: 'drop' });
  const reply = q.data?.place === place ? q.data.reply : null;
  const record = useMemo((): Values => ({ ...awReportDraft(reply ?? { today: '' }), picked: [] }), [reply]);
  const draft = useDraft<Values>(`check ${place}`, record);
  const sent = useRef<SentPhotos>(new Map()).current;
  const hasTried = useRef(false);

  /** Two inspectors may stand at the same piece: neither may replace what the other has found unseen. */
  async function lookAgain() {
    const now = await load();
    const { report } = now.reply;
    if (!report || isSame({ ...awReportDraft(now.reply), picked: [] }, record)) return;
    q.setData(now);
    throw new Error(`${t('Bu arada başkası kaydetti')}: ${report.by ?? '—'}`);
  }

  async function request() {
    // What is stored after a lost answer is the user's own.
    if (!hasTried.current) await lookAgain();
    const { picked, photos, ...filled } = draft.values;
    const ids = [...photos, ...(await sendPhotos(pid, picked, sent))];
    const body: AwReportBody = { key: unit, k, check, ...filled, photos: ids };
    hasTried.current = true;
    const saved = await sendNew<AwReportSaved>(`/api/awform.php?a=report_save&pid=${pid}`, body);
    hasTried.current = false;
    return { body, saved };
  }

  /** Gives what to tell the user; undefined when a save is under way already. */
  async function send() {
    const done = await draft.save(() =>
      q.change(request, ({ reply }, { body }) => ({
        place,
        reply: { ...reply, report: { ...body, by: reply.report?.by ?? reply.me } },
      })),
    );
    if (!done) return undefined;
    const { res, ncr } = done.saved;
    return dotted(wt('hg.r_saved', { r: resultText(res) }), ncr && wt('hg.r_ncr_opened', { no: ncr.no }));
  }

  return { q: { ...q, data: reply }, draft, send };
}
