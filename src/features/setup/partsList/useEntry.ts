import { useEffect, useRef, useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { useTries } from '@/core/offline/useTries';
import { HttpError } from '@/core/server/request';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { saveSetup } from '../base/requests';
import type { SetupPartType } from '../partTypes/records';
import type { BomRecord, BomReply, BomSetup } from './records';
import {
  answerFor,
  type BomDraft,
  bomPayload,
  checkNumbers,
  inStages,
  isAnswer,
  isFilled,
  likeThese,
  NEW,
  rowAfter,
  rowsLeft,
  type Tried,
} from './rules';

/** `since`: lines that were saved after the list was read. */
export type BomData = { setup: BomSetup; bom: BomRecord; since: readonly BomDraft[] };

/** So long nobody has typed when the list is read again: thousands of lines would hold up the next one. */
const REST_MS = 3000;

const NONE: readonly BomDraft[] = [];

const entries = ownWork(NONE, 'parts list', rows => (rows.some(isFilled) ? rows : NONE));

/** The lines that are being typed. They are saved one at a time or all at once; `tell` hears how many. */
export function useEntry(pid: number, query: DataQuery<BomData>, tell: (news: string) => void) {
  const own = entries(pid);
  const rows = useLive(own);
  const tries = useTries<Tried>(`parts list ${pid}`, rows.some(isFilled));
  const [isSaving, setSaving] = useState(false);
  const [added, setAdded] = useState('');
  const saving = useRef<Promise<unknown>>(null);
  const isReading = useRef(false);

  // Lines that nobody began are not left over from the last time.
  useEffect(() => {
    if (!rows.some(isFilled)) own.write(NONE);
  }, []);

  const { since, bom: { stages } = {} } = query.data ?? {};
  useEffect(() => {
    if (!since?.length || isSaving) return;
    const timer = setTimeout(readAgain, REST_MS);
    return () => clearTimeout(timer);
  }, [since, rows, isSaving]);
  useEffect(() => {
    if (stages) own.write(inStages(own.read(), stages));
  }, [stages, added]);

  const leave = useLeaveGuard(rows.some(isFilled), {
    question: { title: wt('kur.leave') },
    forget: () => own.write(NONE),
    async isSaved() {
      await saving.current?.catch(() => {});
      return !own.read().some(isFilled);
    },
  });

  function add(bom: BomRecord, last = own.read().at(-1)) {
    const row = rowAfter(last, bom);
    own.write([...own.read(), row]);
    setAdded(row.key);
  }

  const change = (key: string, fields: Partial<BomDraft>) =>
    own.write(own.read().map(row => (row.key === key ? { ...row, ...fields } : row)));

  async function readAgain() {
    if (isReading.current) return;
    isReading.current = true;
    await query.reload();
    isReading.current = false;
  }

  function take(sent: readonly BomDraft[], reply: BomReply) {
    own.write(rowsLeft(own.read(), sent, reply));
    if (reply.saved.length) tell(wt('kur.bom.saved_n', { n: reply.saved.length }));
    return reply.errors.length === 0;
  }

  async function send(sent: BomDraft[], { bom, since }: BomData) {
    async function request() {
      const reply = await saveSetup<BomReply>(pid, 'bom_save', bomPayload(sent));
      // Nobody knows what was stored.
      if (!isAnswer(reply, sent.length)) throw new HttpError(wt('kur.err.save'), 200, true);
      return reply;
    }
    const reply = await tries.send({ rows: sent, known: likeThese(sent, bom.rows), since }, () =>
      query.change(request, (data, { saved, errors, ...fields }) => ({
        ...data,
        setup: { ...data.setup, ...fields },
        since: [...data.since, ...sent.filter((_, i) => saved.includes(i))],
      })),
    );
    if (reply?.saved.some(i => sent[i]?.stage === NEW)) readAgain();
    return !!reply && take(sent, reply);
  }

  /** All lines, or one: then the next one follows. */
  async function saveRows(data: BomData, row?: BomDraft) {
    const chosen = () => own.read().filter(({ key }) => !row || key === row.key);
    checkNumbers(chosen());
    const [lost] = tries.unheard();
    let now = data;
    if (lost) {
      now = await query.look();
      const isClear = take(lost.rows, answerFor(lost, now.bom.rows, own.read()));
      tries.forget();
      if (!isClear) return;
    }
    const sent = chosen();
    if (sent.some(isFilled) && !(await send(sent, now))) return;
    if (row || !own.read().length) add(now.bom, row);
  }

  /** It was added for one of the lines. */
  function takeType(line: string, { key, tr, name, unit, conv }: SetupPartType, data: BomData) {
    change(line, { type: key, err: '', errf: [] });
    const type = { key, name: name || tr, unit, conv: conv ?? 0 };
    query.setData({ ...data, bom: { ...data.bom, types: [...data.bom.types, type] } });
    query.reload();
  }

  async function save(data: BomData, row?: BomDraft) {
    setSaving(true);
    saving.current = saveRows(data, row);
    await saving.current.finally(() => setSaving(false));
  }

  return {
    rows,
    isSaving,
    /** The key of the line that was added last. */
    added,
    add,
    change,
    remove: (key: string) => own.write(own.read().filter(row => row.key !== key)),
    close: () => leave(() => own.write(NONE)),
    save,
    takeType,
  };
}
