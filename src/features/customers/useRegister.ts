import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { type Customer, readCustomer, readRegister, readSummary } from './records';

const address = (operation: string) => `/api/customers.php?a=${operation}`;

/** Sends a change and gives the customer as he is by then. */
export const post = (operation: 'save' | 'contact_save' | 'contact_del', body: object) =>
  api<{ customer: Customer }>(address(operation), body).then(({ customer }) => readCustomer(customer));

export const archive = (id: number) => api<object>(address('delete'), { id });

export const load = (id: number) =>
  api<{ customer: Customer }>(`${address('get')}&id=${id}`).then(({ customer }) => readCustomer(customer));

/** The list of all customers and the summary of their projects, which follow every change. `tell` shows that it is saved. */
export function useRegister(tell: (text: string) => void) {
  const list = useData(() => api(address('list')).then(readRegister), [], { focus: true, offline: 'customers' });
  const summary = useData(() => api(address('summary')).then(readSummary), [], {
    focus: true,
    offline: 'customer projects',
  });
  const [pulls, setPulls] = useState(0);
  return {
    list,
    summary,
    /** How often the page was pulled down: the customer on it loads again too. */
    pulls,
    refresh() {
      setPulls(pulls + 1);
      return Promise.all([list.refresh(), summary.refresh()]);
    },
    onChanged() {
      tell(wt('cu.saved'));
      list.reload();
      summary.reload();
    },
  };
}

export type Register = ReturnType<typeof useRegister>;
