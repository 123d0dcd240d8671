import { asNumber } from '@/core/figures';
import { mergeRows } from '@/core/mergeRows';
import { amountParse, amountText } from '@/core/numbers';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { historyMessage } from '@/features/history/summary';
import type { HistoryLine } from '@/kit/History';
import type { Person } from '@/kit/PeoplePicker';
import { setupCompany } from '../base/companies';
import type { SetupRecord, SetupResponsible } from '../base/records';
import type { SetupCandidates } from './records';

type Area = SetupResponsible['area'];

/** Who answers for what, and the roles that fit. */
export const SETUP_ROLES: { code: string; areas: Area[]; fits: string[] }[] = [
  { code: 'pm', areas: ['all'], fits: ['project_manager', 'admin'] },
  { code: 'shop', areas: ['shop'], fits: ['fabrication_lead'] },
  { code: 'site', areas: ['site'], fits: ['site_manager', 'site_chief'] },
  { code: 'ka', areas: ['shop', 'site'], fits: ['quality_manager'] },
  { code: 'kp', areas: ['shop', 'site'], fits: ['quality_inspector'] },
  { code: 'is', areas: ['shop', 'site'], fits: ['hse_officer'] },
  { code: 'sa', areas: ['shop', 'site'], fits: ['purchasing'] },
];

/** What an hour costs; a server has 0 where nobody has set a rate, and "0" for one that is set. */
export const rateOf = (rate: unknown) => (rate === 0 ? null : asNumber(rate));

/** The companies of a project as its form holds them; what an hour costs as it is typed. */
type CompanyForm = {
  scope: string;
  owner: string;
  fab_sites: string[];
  mont: string;
  rates: { key: string; rate: string }[];
};

export const companyForm = ({ project, companies, rates }: SetupRecord): CompanyForm => ({
  scope: project.scope,
  owner: project.owner,
  fab_sites: project.fab_sites,
  mont: project.mont,
  rates: companies.flatMap(({ code }) =>
    ['shop', 'site'].map(area => {
      const key = `${code}:${area}`;
      return { key, rate: amountText(rateOf(rates[key])) };
    }),
  ),
});

type Rates = CompanyForm['rates'];

/** "53,50" is stored as 53.5. */
const written = (rates: Rates) =>
  rates.map(({ key, rate }) => {
    const amount = amountParse(rate);
    return { key, rate: Number.isNaN(amount) ? rate : amountText(amount) };
  });

export const mergeRates = (known: Rates[], mine: Rates, now: Rates) =>
  mergeRows(known.map(written), written(mine), now);

type Companies = Pick<CompanyForm, 'scope' | 'fab_sites' | 'mont'>;

/** Whose hours a project pays for: "tavik_de:shop". */
export const rateKeys = ({ scope, fab_sites, mont }: Companies) => [
  ...(scope === 'site' ? [] : fab_sites.map(code => `${code}:shop`)),
  ...(scope === 'shop' ? [] : [`${mont}:site`]),
];

export const rateLabel = (key: string) => {
  const [code, area] = key.split(':');
  return dotted(setupCompany(code), wt(`kur.area.${area}`));
};

/** Rates that count, as the server reads them; NaN among them for what is no number. */
const ratesOf = (form: CompanyForm) => {
  const typed = new Map(form.rates.map(({ key, rate }) => [key, rate]));
  return rateKeys(form).map(key => [key, amountParse(typed.get(key))] as const);
};

/** The rate that is no number, or below 0, by what it is called; undefined where all are fine. */
export const wrongRate = (form: CompanyForm) => {
  const wrong = ratesOf(form).find(([, rate]) => !((rate ?? 0) >= 0));
  return wrong && rateLabel(wrong[0]);
};

export const companyPayload = ({ rates: _, ...form }: CompanyForm, rates: CompanyForm['rates'] | null) => ({
  ...form,
  ...(rates && {
    rates: Object.fromEntries(ratesOf({ ...form, rates }).map(([key, rate]) => [key, String(rate ?? '')])),
  }),
});

/** Whoever fits a role stands first. The ids are those of the request: "u:3" for an account, "p:12" for a worker. */
export function peopleFor(role: string, { users, pool }: SetupCandidates, isPool: boolean): Person<string>[] {
  if (isPool) {
    return sortNatural(pool, ({ name }) => name).map(({ id, name, sub, co_l, company, trade }) => ({
      id: `p:${id}`,
      name,
      role: trade,
      sub: sub || co_l || setupCompany(company),
    }));
  }
  const fits = SETUP_ROLES.find(({ code }) => code === role)?.fits ?? [];
  const sorted = sortNatural(users, ({ name }) => name);
  const ordered = [
    ...sorted.filter(user => fits.includes(user.role)),
    ...sorted.filter(user => !fits.includes(user.role)),
  ];
  return ordered.map(user => ({
    id: `u:${user.id}`,
    name: user.name,
    role: user.role_l || wt(`role.${user.role}`),
    sub: user.co_l || setupCompany(user.company),
  }));
}

/** What a line of the two logs may be about. */
const CHANGES = {
  resp: SETUP_ROLES.flatMap(({ code }) =>
    ['', 'shop', 'site'].map(area => ({ action: 'create', entity_id: `${code}:${area}` })),
  ),
  access: ['create', 'update', 'delete'].map(action => ({ action, entity_id: '' })),
};

/** For `History`. The server writes them in Turkish; in other languages they read as in the project's history. */
export function linesOf(log: SetupRecord['resp_log'], entity: keyof typeof CHANGES): HistoryLine[] {
  const entry = { id: 0, at: '', module: 'setup', entity, before: {}, after: {} };
  return log.map(({ summary, user_name, created_at }) => {
    const read = CHANGES[entity].map(change => historyMessage({ ...entry, ...change, summary }, lang()));
    return { what: read.find(({ family }) => family)?.text ?? summary, who: user_name, when: created_at };
  });
}
