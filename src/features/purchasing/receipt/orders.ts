import { toNumber } from '@/core/figures';
import { type Lang, lang } from '@/core/texts';
import type { IncomingList, IncomingOrder } from './records';

/** A place where goods are received. */
export type IncomingArea = 'shop' | 'site';

/** The part of a request that names its series or project. */
export const incomingScope = (pid: unknown, serial: unknown) =>
  toNumber(serial) > 0 ? `serial=${toNumber(serial)}` : `pid=${toNumber(pid)}`;

/** Who receives at both places chooses one. */
export function incomingArea({ area }: Pick<IncomingList, 'area'>, chosen: string): IncomingArea {
  if (area !== 'both') return area;
  return chosen === 'site' ? 'site' : 'shop';
}

/**
 * What goes to an address of its own concerns everybody. Who sees both places finds it on site. First comes what is still
 * to be received.
 */
export function incomingOrders({ area: own, orders }: Pick<IncomingList, 'area' | 'orders'>, area: IncomingArea) {
  const isHere = ({ dest }: IncomingOrder) =>
    dest === area || (dest === 'other' && (own !== 'both' || area === 'site'));
  const isExpected = ({ st }: IncomingOrder) => st === 'siparis';
  const here = orders.filter(isHere);
  return [...here.filter(isExpected), ...here.filter(order => !isExpected(order))];
}

/** An order as it is by now. Its key changes with its number, which somebody may have corrected. */
export const presentOrder = ({ orders }: IncomingList, { key, lines: [first] }: IncomingOrder) =>
  orders.find(order => order.key === key) ?? orders.find(({ lines }) => lines.some(({ id }) => id === first?.id));

/** Where its key would change: its first request stays in it. */
export const idOf = ({ lines }: IncomingOrder) => Math.min(...lines.map(({ id }) => id));

type Progress = Pick<IncomingOrder, 'st' | 'service' | 'short' | 'partial'>;

/** The name of an order's state among the server's texts. */
export function incomingStatus({ st, service, short, partial }: Progress): string {
  if (st === 'teslim') return service ? 'p5.recv.st.svc_done' : short ? 'p5.recv.st.short' : 'p5.recv.st.done';
  if (st === 'kira') return 'p5.recv.st.rent';
  return partial ? 'p5.recv.st.partial' : 'p5.recv.st.order';
}

const ROLES = new Map([
  ['admin', 'ad'],
  ['project_manager', 'pm'],
  ['site_manager', 'ss'],
  ['site_chief', 'ss'],
  ['fabrication_lead', 'as'],
  ['workshop', 'as'],
  ['management', 'yo'],
  ['quality_manager', 'ka'],
  ['qs_engineer', 'ka'],
  ['quality_inspector', 'kp'],
  ['purchasing', 'sa'],
  ['hse_officer', 'is'],
]);

/** A role of the session as the server's texts name it: `p5.role.sa`. */
export const incomingRole = (role: string | null | undefined) => ROLES.get(role ?? '') ?? 'vw';

/** The server writes its log in Turkish; these beginnings say what happened. */
const BEGINNINGS: Record<Lang, string>[] = [
  { tr: 'Eksik geldi: ', de: 'Fehlmenge: ', en: 'Short delivery: ' },
  { tr: 'İade edildi: ', de: 'Zurückgegeben: ', en: 'Returned: ' },
];

export function incomingLog(text: string | null | undefined): string {
  const written = text ?? '';
  const known = BEGINNINGS.find(({ tr }) => written.startsWith(tr));
  return known ? known[lang()] + written.slice(known.tr.length) : written;
}
