import { today } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { amountParse, rounded } from '@/core/numbers';
import { foldTr } from '@/core/order';
import { costText } from '../costs/lines';
import type { ClaimContext, ClaimMaterial, ClaimWorker, NtClaimForm, PoolWorker, RateRow } from './records';
import type { FormText } from './texts';

export type WorkerForm = { name: string; pos: string; hrs: string; rate: string };
export type MaterialForm = { name: string; qty: string; price: string };
/** The key is the label by which it was found. */
export type RateForm = { key: string; label: string; rate: string };

/** A claim as it is typed, but for its photos. */
export type ClaimForm = {
  /** Of the form and of its document. */
  lang: string;
  contractNo: string;
  claimNo: string;
  claimDate: string;
  description: string;
  claimType: 'extraWork' | 'waitingTime';
  endDate: 'no' | 'yes';
  timeFrom: string;
  timeTo: string;
  contractorName: string;
  contractorPosition: string;
  workers: WorkerForm[];
  materials: MaterialForm[];
};

export const NO_WORKER: WorkerForm = { name: '', pos: '', hrs: '', rate: '' };
export const NO_MATERIAL: MaterialForm = { name: '', qty: '', price: '' };
export const CUSTOM = '__custom__';
export const MOST_PHOTOS = 8;

const orOne = <T>(lines: T[], none: T) => (lines.length ? lines : [none]);

/** `lang` is for those that have none of their own. */
export function claimForm(claim: Partial<NtClaimForm> | undefined, lang: string, user = ''): ClaimForm {
  const { workers = [], materials = [] } = claim ?? {};
  return {
    lang: claim?.lang || lang,
    contractNo: claim?.contractNo ?? '',
    claimNo: claim?.claimNo ?? '',
    claimDate: claim?.claimDate || (claim?.photos ? '' : today()),
    description: claim?.description ?? '',
    claimType: claim?.claimType === 'waitingTime' ? 'waitingTime' : 'extraWork',
    endDate: claim?.endDate === 'yes' ? 'yes' : 'no',
    timeFrom: claim?.timeFrom ?? '',
    timeTo: claim?.timeTo ?? '',
    contractorName: claim?.contractorName ?? user,
    contractorPosition: claim?.contractorPosition ?? '',
    workers: orOne(
      workers.map(({ name, pos, hrs, rate }) => ({
        name: name ?? '',
        pos: pos ?? '',
        hrs: costText(hrs),
        rate: costText(rate),
      })),
      NO_WORKER,
    ),
    materials: orOne(
      materials.map(({ name, qty, price }) => ({ name: name ?? '', qty: costText(qty), price: costText(price) })),
      NO_MATERIAL,
    ),
  };
}

const figure = (text: string) => amountParse(text) || 0;

const workerOf = ({ name, pos, hrs, rate }: WorkerForm): ClaimWorker => ({
  name,
  pos: pos === CUSTOM ? '' : pos,
  hrs: figure(hrs),
  rate: figure(rate),
});
const materialOf = ({ name, qty, price }: MaterialForm): ClaimMaterial => ({
  name,
  qty: figure(qty),
  price: figure(price),
});

export function claimData(form: ClaimForm, photos: string[]): NtClaimForm {
  const { workers, materials, ...fields } = form;
  return {
    currency: 'EUR',
    ...fields,
    workers: workers.map(workerOf),
    materials: materials.map(materialOf),
    photos,
  };
}

/** Each line to the cent, as it is printed. */
export const workerAmount = ({ hrs, rate }: ClaimWorker) => rounded(toNumber(hrs) * toNumber(rate), 2);
export const materialAmount = ({ qty, price }: ClaimMaterial) => rounded(toNumber(qty) * toNumber(price), 2);

export const claimTotal = ({ workers, materials }: Pick<NtClaimForm, 'workers' | 'materials'>) =>
  rounded(sum(workers, workerAmount) + sum(materials, materialAmount), 2);

const minutesOf = (time: string) => {
  const [, hours, minutes] = /^(\d{1,2}):(\d{2})$/.exec(time) ?? [];
  return hours === undefined ? Number.NaN : Number(hours) * 60 + Number(minutes);
};

const DAY = 24 * 60;

/** How long a crew has waited, also past midnight. */
export function waitingText({ timeFrom, timeTo }: Pick<ClaimForm, 'timeFrom' | 'timeTo'>, text: FormText): string {
  const waited = minutesOf(timeTo) - minutesOf(timeFrom);
  if (Number.isNaN(waited)) return '—';
  const minutes = waited < 0 ? waited + DAY : waited;
  const hours = Math.floor(minutes / 60);
  return `${hours ? `${hours} ${text('hourUnit')} ` : ''}${minutes % 60} ${text('minuteUnit')}`;
}

/** A position in the language of the claim; others than trades are named by their users. */
export function positionName({ trades }: Pick<ClaimContext, 'trades'>, position: string, lang: string): string {
  const names = trades[position];
  return names?.[lang as 'de'] || names?.de || names?.tr || position;
}

/** The rows by their labels; of two that are called the same each has a key of its own. */
function keyed(rows: readonly RateRow[]): (RateRow & { key: string })[] {
  const counts = new Map<string, number>();
  return rows.flatMap(({ label, rate }) => {
    const name = foldTr((label ?? '').trim());
    const count = (counts.get(name) ?? 0) + 1;
    counts.set(name, count);
    return name ? [{ key: count > 1 ? `${name} ${count}` : name, label: label.trim(), rate }] : [];
  });
}

/** The saved rates, and the roles of the team that have none. What has no rate of its own shows the project's. */
export function rateForm(saved: readonly RateRow[], pool: readonly PoolWorker[], { rates }: ClaimContext): RateForm[] {
  const rows = new Map(keyed(saved).map(row => [row.key, row]));
  for (const row of keyed(pool.map(({ role_name }) => ({ label: role_name ?? '', rate: 0 })))) {
    if (!rows.has(foldTr(row.label))) rows.set(row.key, row);
  }
  return orOne(
    [...rows.values()].map(({ key, label, rate }) => ({
      key,
      label,
      rate: costText(toNumber(rate) || rates?.default),
    })),
    { key: '+0', label: '', rate: '' },
  );
}

/** As they are saved: one that nobody has touched keeps what is stored, also none, and follows the project's. */
export function rateBody(rows: readonly RateForm[], saved: readonly RateRow[], before: readonly RateForm[]) {
  const stored = keyed(saved);
  return rows
    .filter(({ label }) => label.trim())
    .map(({ key, label, rate }) => {
      const isTouched = before.find(row => row.key === key)?.rate !== rate;
      const kept = toNumber(stored.find(row => row.key === key)?.rate);
      return { label: label.trim(), rate: isTouched ? figure(rate) : kept, currency: 'EUR' };
    });
}

type Rates = { rates: readonly RateForm[]; pool: readonly PoolWorker[]; context: ClaimContext };

const rateOf = ({ rates }: Rates, label: string) => rates.find(row => row.label === label);

/** The first that isn't 0. */
const firstRate = (...rates: (string | undefined)[]) => rates.find(rate => rate && figure(rate)) ?? '';

const personalRate = ({ context }: Rates, name: string) => costText(context.rates?.workers[name]);

/** Somebody of the team brings his position and rate along. */
export function withName(line: WorkerForm, name: string, of: Rates): WorkerForm {
  const role = of.pool.find(worker => worker.name === name)?.role_name;
  const row = role ? rateOf(of, role) : undefined;
  if (!row) return { ...line, name };
  const rate = firstRate(row.rate, figure(line.rate) ? '' : personalRate(of, name));
  return { ...line, name, pos: row.label, rate };
}

export function withPosition(line: WorkerForm, pos: string, of: Rates): WorkerForm {
  const row = pos && pos !== CUSTOM ? rateOf(of, pos) : undefined;
  return { ...line, pos, ...(row && { rate: firstRate(row.rate) }) };
}

export function poolLine({ name, role_name }: PoolWorker, of: Rates): WorkerForm {
  const row = role_name ? rateOf(of, role_name) : undefined;
  const rate = firstRate(row?.rate, personalRate(of, name), costText(of.context.rates?.default));
  return { name, pos: row?.label ?? '', hrs: '', rate };
}

const LONGEST_TITLE = 60;

export const claimTitle = ({ claimNo, description }: ClaimForm, project?: string | null) =>
  `${claimNo ? `${claimNo} — ` : ''}${description ? description.slice(0, LONGEST_TITLE) : (project ?? '')}`;
