import { stamp, today } from '../days';
import type { Account, State } from '../state';
import { nextId, store } from '../store';
import { type ChangeOrder, type NewOrder, newOrder } from './records';
import { sampleOrders } from './sample';

// changeOrders(state, pid)      all of a project, the oldest first; others name them by their number
// undecidedOrders(state, pid)   those that the client hasn't answered, or not even seen
// ordersToApprove(state, pid)   those that wait for the management
// extraWork(state, pid)         those on which crews book hours, as `sub` of their days: { code, name }
// isPaid(status)                the client pays for it: other states may keep an amount that counts no more
// addOrder(state, by, pid, { title, … })    numbers it

export const changeOrders = store((_, pid: number): ChangeOrder[] => sampleOrders(pid));

export const isPaid = (status: string) => status === 'approved' || status === 'partial';

export const undecidedOrders = (state: State, pid: number) =>
  changeOrders(state, pid).filter(({ status }) => status === 'draft' || status === 'sent');

export const ordersToApprove = (state: State, pid: number) =>
  undecidedOrders(state, pid).filter(({ mgr }) => mgr === 'ask');

export const extraWork = (state: State, pid: number) =>
  changeOrders(state, pid)
    .filter(({ has_hours, status }) => has_hours && status !== 'rejected')
    .map(({ no, title }) => ({ code: no, name: title }));

export function addOrder(state: State, by: Account, pid: number, form: Partial<NewOrder> & Pick<NewOrder, 'title'>) {
  const all = changeOrders(state, pid);
  const id = nextId(all);
  const order = newOrder(id, { date: today(), ...form, created_by: by.name, created_at: stamp() });
  all.push(order);
  return order;
}
