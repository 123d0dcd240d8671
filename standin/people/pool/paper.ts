import type { Context } from 'hono';
import { html } from 'hono/html';
import type { ReportModel } from '@/shared/report/records';
import { today } from '../../days';
import type { Env } from '../../protocol';
import { grouped } from '../../purchasing/purchases';
import { textIn } from '../../texts/serverTexts';
import { speech } from '../../words';
import { wholePool } from './list';

/** The list of these people, company by company. */
export function poolDoc(c: Context<Env>, ids: number[]): ReportModel {
  const { people = [], companies = [], cert_types = [], cert_types_off = [] } = wholePool(c);
  const { lang, date } = speech(c.var.user.lang);
  const text = (key: string) => textIn(lang, key);
  const types = new Map([...cert_types, ...cert_types_off].map(({ code, name }) => [code, name]));
  const names = new Map(companies.map(({ key, short }) => [key, short]));
  const listed = people.filter(({ id }) => ids.includes(id));
  const groups = grouped(listed, ({ employer, employer_name }) =>
    employer === 'sub' ? `sub:${employer_name}` : (employer ?? ''),
  );
  const certs = (person: (typeof listed)[number]) =>
    person.certs.map(({ code, until, state }) => {
      const end = until ? date(until) : text('tm2.no_expiry');
      const line = `${types.get(code) ?? code}, ${end}`;
      return html`<div>${state === 'expired' ? html`<b>${line} (${text('tm2.expired')})</b>` : line}</div>`;
    });
  const rows = [...groups].map(
    ([key, own]) => html`<tr class="grp"><td colspan="4">${names.get(key) ?? key.slice(4)} (${own.length})</td></tr>
${own.map(
  person =>
    html`<tr><td>${person.name}</td><td>${person.trade_name}</td><td>${person.projects
      .filter(({ active, done }) => active && !done)
      .map(({ label }) => html`<div>${label}</div>`)}</td><td>${certs(person)}</td></tr>`,
)}`,
  );
  return {
    title: text('pl.title'),
    sub: date(today()),
    html: String(html`<table class="t"><thead><tr><th>${text('kur.ct.name')}</th><th>${text('tm2.c_trade')}</th><th>${text('pl.projects')}</th><th>${text('tm2.c_certs')}</th></tr></thead>
<tbody>${rows}</tbody></table>`),
    lang,
  };
}
