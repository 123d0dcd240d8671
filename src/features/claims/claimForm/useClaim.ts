import { router, useNavigation } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { amountParse, numCheck } from '@/core/numbers';
// biome-ignore lint/plugin: it goes on under another name once it has an id or another project.
import { changedSince, useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';
import { useSession } from '@/core/session/useSession';
import { lang as appLang, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { timeCheck } from '@/shared/forms/calendar/when';
import { mergePhotos } from '@/shared/forms/mergePhotos';
import { isOwnLog } from '../model/records';
import { askClaims } from '../model/request';
import { buildFullHTML } from './document';
import { type ClaimForm, claimData, claimForm, claimTitle, claimTotal, MOST_PHOTOS } from './form';
import { usePhotos } from './photos';
import { askClaim, type ClaimDesk, claimName, reportsPath, type Which } from './requests';
import { type FormText, formText } from './texts';

export type ClaimProps = Which & {
  desk: ClaimDesk;
  query: DataQuery<ClaimDesk>;
};

type Saved = { ok?: unknown; id?: string | number; error?: string };

/** What is typed goes along when a claim gets its id or another project, and with that a draft of another name. */
const arriving = ownWork<Partial<ClaimForm> | null>(null);

/** The photos of a new claim that may be stored unheard. */
const sentPhotos = ownWork<readonly string[]>([]);

const changesOf = (now: ClaimForm, before: ClaimForm): Partial<ClaimForm> =>
  Object.fromEntries(Object.entries(now).filter(([name, value]) => !isSame(value, before[name as keyof ClaimForm])));

function check({ claimType, timeFrom, timeTo, workers, materials }: ClaimForm, text: FormText) {
  const figures = [
    ...workers.flatMap(({ hrs, rate }) => [[text('hours'), hrs] as const, [text('rate'), rate] as const]),
    ...materials.flatMap(({ qty, price }) => [[text('quantity'), qty] as const, [text('unitPrice'), price] as const]),
  ];
  numCheck(figures, amountParse);
  // Nobody finds a slip in a field that doesn't show.
  if (claimType === 'waitingTime') {
    timeCheck([
      [text('start'), timeFrom],
      [text('end'), timeTo],
    ]);
  }
}

/** A claim while it is typed. */
export function useClaim({ pid, id, from, desk, query }: ClaimProps) {
  const { context, project, claim, prefill } = desk;
  const screen = useNavigation<{ setParams(params: object): void }>();
  const user = useSession().me?.user.name;
  const name = claimName({ pid, id, from });
  const lang = context.report_lang || appLang();
  const record = claimForm(claim ?? prefill, lang, claim ? '' : user);
  const draft = useDraft<ClaimForm>(name, record, { proposed: !claim });
  const { values, isDirty, edit, save, saveOver, drop } = draft;
  const createOnce = useCreateOnce<string, Saved>(name, isDirty || !!from);
  const text = formText(values.lang);
  const stored = claim?.photos ?? [];
  const { photos, ...ownPhotos } = usePhotos(name, stored);
  const latest = useRef(values);
  latest.current = values;

  const [isBegun] = useState(() => !!id || !!prefill || isDirty || !!arriving(name).read());
  useEffect(() => {
    const typed = arriving(name).read();
    if (typed) edit(typed);
    arriving(name).write(null);
  }, []);

  async function send(form: ClaimForm, shown: string[], own = '') {
    const data = claimData(form, shown);
    const reply = await api<Saved>(reportsPath(pid, 'nt_save'), {
      pid,
      id: own,
      claim_no: form.claimNo,
      title: claimTitle(form, project.name),
      claim_date: form.claimDate,
      currency: 'EUR',
      total_amount: claimTotal(data),
      html: buildFullHTML(data, { lang: form.lang, context, project }),
      data,
    });
    if (!reply.ok) throw new Error(`${text('saveError')}${reply.error || '?'}`);
    return { ...reply, id: reply.id ?? own };
  }

  const change = (own: string) =>
    saveOver({
      look: query.look,
      read: now => now.claim && claimForm(now.claim, lang),
      send(form, _, now) {
        const all = mergePhotos(now.claim?.photos ?? [], photos, stored);
        if (all.length > MOST_PHOTOS) throw new Error(t('En fazla {n} dosya seçebilirsiniz.', { n: MOST_PHOTOS }));
        const sent = claimData(form, all);
        return query.change(
          () => send(form, all, own),
          shown => ({ ...shown, claim: sent }),
        );
      },
    });

  /** The form goes on as that of the stored claim, with what was typed meanwhile. */
  async function create() {
    let typed = {};
    const sentBefore = sentPhotos(name);
    const removed = sentBefore.read().filter(photo => !photos.includes(photo));
    sentBefore.write([...removed, ...photos]);
    const reply = await save(async () => {
      // Others may have the same title, such as the project's name.
      const { nachtrag, logs } = await askClaims(pid);
      const own = nachtrag.filter(({ src, id }) => src === 'nr' && isOwnLog(logs.nt[`nr:${id}`]));
      const answer = await createOnce({
        known: own.map(row => String(row.id)),
        body: { ...values, title: claimTitle(values, project.name) },
        send: () => send(values, photos),
        async find(isMine, sent) {
          const found = own.find(row => isMine(String(row.id), row.title));
          const id = String(found?.id);
          async function amend() {
            const stored = await askClaim(pid, id);
            const form = { ...claimForm(stored, lang), ...changedSince(sent, values) };
            // After a restart his own are only there.
            return send(form, mergePhotos(stored.photos ?? [], photos, removed), id);
          }
          return found && { reply: { id }, amend };
        },
      });
      typed = changesOf(latest.current, values);
      return answer;
    });
    if (!reply) return undefined;
    const saved = { pid, id: String(reply.id) };
    drop();
    sentBefore.write([]);
    arriving(claimName(saved)).write(typed);
    query.setData({ ...desk, name: claimName(saved), claim: claimData(values, photos), prefill: undefined });
    screen.setParams({ id: saved.id });
    return reply;
  }

  /** Gives its id, with what was typed saved. */
  async function store({ isPrinting = false } = {}): Promise<string | undefined> {
    // Of an older claim nobody knows the document's language: saved once more, it has that of the form.
    if (id && !isDirty && !ownPhotos.isTouched && (isPrinting || claim?.lang)) return id;
    if (!pid) throw new Error(text('noProject'));
    check(values, text);
    const reply = await (id ? change(id) : create());
    if (!reply) return undefined;
    ownPhotos.forget();
    const saved = String(reply.id);
    // The revision knows its claim from then on; without that it still stands.
    if (from) {
      const link = { id: Number(from), nt_id: saved, claim_no: values.claimNo };
      api(`/api/partrev.php?a=nt_link&pid=${pid}`, link).catch(() => {});
    }
    return saved;
  }

  /** The claim becomes a new one of another project. What nobody has chosen follows that one. */
  function moveTo(project: number) {
    const next = claimName({ pid: project, from });
    if (isBegun || isDirty || photos.length) {
      const { lang, contractorName, ...typed } = values;
      const chosen = changesOf(values, record);
      arriving(next).write({
        ...typed,
        ...('lang' in chosen && { lang }),
        ...(chosen.contractorName && { contractorName }),
      });
    }
    ownPhotos.moveTo(next);
    drop();
    router.setParams({ pid: String(project), id: undefined });
  }

  return { ...draft, text, photos, editPhotos: ownPhotos.edit, isBegun, store, moveTo };
}
