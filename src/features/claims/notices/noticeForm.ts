import { toNumber } from '@/core/figures';
import { recordOf } from '@/core/keys';
import { amountParse } from '@/core/numbers';
import { type Fault, wt } from '@/core/server/webDict';
import {
  checkCosts,
  checkFigures,
  costParse,
  costTotal,
  daysTyped,
  euroText,
  type HourForm,
  hourForm,
  keptHours,
  keptMaterials,
  type MaterialForm,
  materialForm,
  typedAmount,
} from '../costs/lines';
import type { FieldLabels } from '../model/Newer';
import type { ClaimsData, ClientAnswer, NoticeStatus, Obstruction, Responsible, TradeRate } from '../model/records';
import { addressBlock } from './rules';

/** A notice as it is typed. */
export type NoticeForm = {
  date_from: string;
  date_to: string;
  time_from: string;
  time_to: string;
  /** It goes on, is over, or was a mistake. */
  state: 'run' | 'ended' | 'void';
  void_reason: string;
  category: string;
  responsible: Responsible;
  description: string;
  affected: string;
  delay_days: string;
  measures_tr: string;
  measures: string;
  hours: HourForm[];
  materials: MaterialForm[];
  /** Where there are no lines. */
  cost_eur: string;
  photos: string[];
  client_ok: ClientAnswer;
  client_ok_on: string;
  client_ok_eur: string;
  doc_lang: string;
  letter_date: string;
  letter_rev: string;
  addressee: string;
  letter_desc: string;
  affected_de: string;
  letter_measures: string;
  letter_en: string;
  affected_en: string;
  letter_measures_en: string;
};

/** What each part of the form gets. */
export type NoticeFieldProps = {
  values: NoticeForm;
  edit: (change: Partial<NoticeForm>) => void;
  canWrite: boolean;
};

/** What the letter says in the language of its reader; a Turkish one says what the notice does. */
export const LETTER_TEXTS = {
  de: ['letter_desc', 'affected_de', 'letter_measures'],
  en: ['letter_en', 'affected_en', 'letter_measures_en'],
} as const;

/** Of these the letter prints our own where its reader's are empty. */
export function letterPairs(docLang: string) {
  const [what, affected] = LETTER_TEXTS[docLang as keyof typeof LETTER_TEXTS] ?? [];
  return what
    ? ([
        ['description', what],
        ['affected', affected],
      ] as const)
    : [];
}

/** Where a colleague's text would be replaced, it is shown. */
export const NOTICE_LABELS: FieldLabels<NoticeForm> = {
  date_from: 'eg.f.from',
  date_to: 'eg.f.to',
  time_from: 'eg.f.t_from',
  time_to: 'eg.f.t_to',
  state: ['eg.f.state', 'eg.st.'],
  void_reason: 'eg.f.void_r',
  category: ['eg.f.cat', 'cl.cat.'],
  responsible: ['eg.f.resp', 'cl.resp.'],
  description: 'eg.f.desc',
  affected: 'eg.f.aff',
  delay_days: 'eg.f.days',
  measures_tr: 'eg.f.meas',
  measures: 'eg.f.internal',
  hours: 'eg.f.cost',
  materials: 'eg.f.eq2',
  cost_eur: 'eg.f.cost_old',
  client_ok: ['eg.f.ok_st', 'eg.ok.'],
  client_ok_on: 'eg.f.ok_on',
  client_ok_eur: 'eg.f.ok_eur',
  doc_lang: ['eg.f.lang', 'rk.lang_'],
  letter_date: 'eg.f.ldate',
  letter_rev: 'eg.f.lrev',
  addressee: 'cl.hf.addressee',
  letter_desc: 'eg.f.desc',
  affected_de: 'eg.f.aff',
  letter_measures: 'eg.f.meas',
  letter_en: 'eg.f.desc',
  affected_en: 'eg.f.aff',
  letter_measures_en: 'eg.f.meas',
};

/** Texts that go out as they are, without the blanks around them. */
const TEXTS = [
  'void_reason',
  'description',
  'affected',
  'measures_tr',
  'measures',
  'addressee',
  'letter_desc',
  'affected_de',
  'letter_measures',
  'letter_en',
  'affected_en',
  'letter_measures_en',
] as const;

const DATES = ['time_from', 'time_to', 'client_ok_on', 'letter_date'] as const;

const pick = <Name extends keyof Obstruction & string>(notice: Partial<Obstruction>, names: readonly Name[]) =>
  recordOf(names, name => notice[name] ?? '');

export function noticeForm(data: ClaimsData, notice: Partial<Obstruction> = {}): NoticeForm {
  const { status, cost_rows, cost_eur } = notice;
  const hours = (cost_rows?.hrs ?? []).map(line => ({ y: 'wait', ...hourForm(line, data.trades) }));
  const materials = (cost_rows?.mat ?? []).map(line => ({ y: 'eq', ...materialForm(line) }));
  return {
    ...pick(notice, [...TEXTS, ...DATES]),
    date_from: notice.date_from || data.today,
    date_to: notice.ended_on || notice.date_to || '',
    state: status === 'void' || status === 'ended' ? status : 'run',
    category: notice.category ?? 'plans',
    responsible: notice.responsible ?? 'ag',
    delay_days: daysTyped(notice.delay_days),
    hours,
    materials,
    cost_eur: hours.length || materials.length ? '' : euroText(cost_eur),
    photos: notice.photos ?? [],
    client_ok: notice.client_ok || '',
    client_ok_eur: euroText(notice.client_ok_eur),
    doc_lang: notice.doc_lang || data.recipients?.lang || 'de',
    letter_rev: String(toNumber(notice.letter_rev)),
    addressee: notice.addressee || addressBlock(data),
  };
}

/** A day that has come ends it. Without one, or with one that is planned, it goes on. */
export const stateWithEnd = ({ state }: NoticeForm, date_to: string, today: string): Partial<NoticeForm> => ({
  date_to,
  state: state === 'void' ? state : date_to && date_to <= today ? 'ended' : 'run',
});

/** A planned end stays while it goes on. */
export const endWithState = (form: NoticeForm, state: NoticeForm['state'], today: string): Partial<NoticeForm> => ({
  state,
  ...(state === 'ended' && !form.date_to && { date_to: today }),
  ...(state === 'run' && form.date_to <= today && { date_to: '' }),
});

/** Its end as planned, and the day on which it came: a planned one doesn't end it by itself. */
function endOf({ state, date_to }: NoticeForm, before: NoticeForm, notice: Partial<Obstruction>, today: string) {
  if (state === 'void') return { date_to, ended_on: '' };
  const isUntouched = !!notice.id && state === before.state && date_to === before.date_to;
  if (isUntouched && (notice.ended_on || state === 'run')) {
    return { date_to: notice.date_to ?? '', ended_on: notice.ended_on ?? '' };
  }
  const hasCome = date_to && date_to <= today;
  return { date_to, ended_on: hasCome ? date_to : state === 'ended' ? today : '' };
}

/** Records of old may have such times. */
function endsEarly(form: NoticeForm, before: NoticeForm) {
  const { date_from, date_to, time_from, time_to } = form;
  const isTouched = (['date_from', 'date_to', 'time_from', 'time_to'] as const).some(
    name => form[name] !== before[name],
  );
  return isTouched && date_to === date_from && !!time_to && time_to < time_from;
}

/** What stops a save. */
export function noticeFault(form: NoticeForm, data: ClaimsData, notice?: Partial<Obstruction>): Fault | undefined {
  if (!form.date_from || !form.description.trim()) return ['eg.need'];
  if (form.state === 'void' && !form.void_reason.trim()) return ['eg.need_void'];
  if (form.state !== 'void' && form.date_to && form.date_to < form.date_from) return ['hi.err_to'];
  if (form.state !== 'void' && endsEarly(form, noticeForm(data, notice))) return ['hi.err_to'];
  // "8 h" are no eight days.
  if (!((amountParse(form.delay_days) ?? 0) >= 0)) return ['cl.hf.days_bad'];
  if (data.can.money && form.client_ok === 'partial' && !costParse(form.client_ok_eur)) return ['eg.need_part'];
  return undefined;
}

/** Only what is in view: nobody finds a slip in a field that doesn't show. */
export function checkNoticeCosts({ hours, materials, cost_eur, client_ok, client_ok_eur }: NoticeForm) {
  checkCosts(hours, materials);
  if (!hours.length && !materials.length) checkFigures([[wt('eg.f.cost_old'), cost_eur]]);
  if (client_ok === 'partial') checkFigures([[wt('eg.f.ok_eur'), client_ok_eur]]);
}

/** As it is sent, over the record as it is by now. */
export function noticeBody(data: ClaimsData, form: NoticeForm, notice: Partial<Obstruction> = {}) {
  const { can, today, trades } = data;
  const { state, category, responsible, date_from, measures, photos, doc_lang, client_ok } = form;
  const before = noticeForm(data, notice);
  const { date_to, ended_on } = endOf(form, before, notice, today);
  const status: NoticeStatus =
    state === 'void' ? 'void' : ended_on ? 'ended' : client_ok || notice.notice_sent_on ? 'notified' : 'open';
  const tasks = notice.tasks ?? [];
  const texts = recordOf(TEXTS, name => form[name].trim());
  return {
    id: notice.id ?? 0,
    date_from,
    date_to,
    ended_on,
    status,
    category,
    responsible,
    doc_lang,
    client_ok,
    ...texts,
    measures,
    delay_days: typedAmount(form.delay_days, before.delay_days, notice.delay_days),
    ...Object.fromEntries(DATES.map(name => [name, form[name]])),
    photos,
    letter_rev: Math.min(99, Number.parseInt(form.letter_rev, 10) || 0),
    task_ids: tasks.map(({ id }) => id),
    task_de: Object.fromEntries(tasks.flatMap(({ id, de }) => (de ? [[id, de]] : []))),
    notice_sent_on: notice.notice_sent_on ?? '',
    acknowledged_on: notice.acknowledged_on ?? '',
    ...(can.money
      ? {
          ...costsOf(form, before, notice, trades),
          client_ok_eur: typedAmount(form.client_ok_eur, before.client_ok_eur, notice.client_ok_eur),
        }
      : // Who may not see the amount doesn't get it: an empty one would delete it.
        notice.cost_eur !== undefined && { cost_eur: notice.cost_eur ?? '' }),
  };
}

function costsOf(form: NoticeForm, before: NoticeForm, notice: Partial<Obstruction>, trades: readonly TradeRate[]) {
  const [cost_hrs, cost_mat] = [keptHours(form.hours, trades), keptMaterials(form.materials)];
  const hasLines = cost_hrs.length + cost_mat.length > 0;
  return {
    cost_hrs,
    cost_mat,
    cost_eur: hasLines
      ? costTotal(form.hours, form.materials, trades)
      : typedAmount(form.cost_eur, before.cost_eur, notice.cost_eur),
  };
}
