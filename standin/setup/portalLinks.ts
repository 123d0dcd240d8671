import { today } from '../days';
import type { State } from '../state';
import type { Steel } from '../steel/records';
import { responsible } from './people/responsible';

const isPast = (day?: string | null) => !!day && day < today();

/** A project's links to the customer portal, as they are today. */
export const linksOf = ({ links }: Steel) =>
  links.map(link => (link.state === 'active' && isPast(link.expires_on) ? { ...link, state: 'expired' } : link));

/** What a customer's key opens, while both his link and the portal last. */
export function openedBy(state: State, key: string) {
  for (const { id: pid } of state.projects) {
    const steel = state.steel(pid);
    const link = linksOf(steel).find(each => each.state === 'active' && each.url?.endsWith(`?k=${key}`));
    if (link && !isPast(steel.portal.end)) return { pid, lang: link.lang ?? undefined, link };
  }
}

/** The project manager, as customers reach him. */
export function managerOf(state: State, pid: number) {
  const { name, phone, email } = responsible(state, pid).find(({ role }) => role === 'pm')?.user ?? {};
  return { name, phone: phone ?? '+49 941 555 0100', mail: email };
}
