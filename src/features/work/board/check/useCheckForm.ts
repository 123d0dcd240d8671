import { useMemo } from 'react';
import { useData } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useSentFiles } from '@/shared/forms/useSentFiles';
import type { PickedPhoto } from '@/ui/photos';
import { sendNew } from '../../forms/sendNew';
import { sendPhotos } from '../../forms/sendPhotos';
import type { AwCheckAt } from '../host';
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

const formOf = (reply: Pick<AwReport, 'report' | 'today'>): Values => ({ ...awReportDraft(reply), picked: [] });

/** The report of a check, what the user changes in it, and its saving. */
export function useCheckForm(pid: number, { unit, k, check }: AwCheckAt) {
  const place = `${pid}|${unit}|${k}|${check}`;
  const load = async () => ({ place, reply: await loadAwReport(pid, { unit, k, check }) });
  const query = useData(load, [place], { changes: 'drop' });
  const reply = query.data?.place === place ? query.data.reply : null;
  // Until it is there, no field holds anything: an emptied one would pass for stored.
  const record = useMemo(() => (reply ? formOf(reply) : ({} as Values)), [reply]);
  const draft = useDraft<Values>(`check ${place}`, record, { proposed: reply?.report ? [] : ['date'] });
  const sent = useSentFiles(`check ${place}`, draft.isDirty);

  async function request({ picked, ...filled }: Values) {
    // After a lost answer they are in the report already.
    const photos = [...new Set([...filled.photos, ...(await sendPhotos(pid, picked, sent))])];
    const body: AwReportBody = { key: unit, k, check, ...filled, photos };
    return { body, saved: await sendNew<AwReportSaved>(`/api/awform.php?a=report_save&pid=${pid}`, body, place) };
  }

  /** Gives what to tell the user; undefined when a save is under way already. */
  async function send() {
    const done = await draft.saveOver({
      look: query.look,
      read: now => formOf(now.reply),
      send: report =>
        query.change(
          () => request(report),
          ({ reply }, { body }) => ({
            place,
            reply: { ...reply, report: { ...body, by: reply.report?.by ?? reply.me } },
          }),
        ),
    });
    if (!done) return undefined;
    const { res, ncr } = done.saved;
    return dotted(wt('hg.r_saved', { r: resultText(res) }), ncr && wt('hg.r_ncr_opened', { no: ncr.no }));
  }

  return { query: { ...query, data: reply }, draft, send };
}
