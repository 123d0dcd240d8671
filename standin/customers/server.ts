import type { Context } from 'hono';
import type {
  CustomerRegister,
  CustomerSummary,
  Contact as ShownContact,
  Customer as ShownCustomer,
} from '@/features/customers/records';
import { finances } from '../finance/finances';
import { seesMoney } from '../finance/rights';
import type { ProjectFile } from '../projects/office';
import { progressOf } from '../projects/progress';
import { type Env, type Pages, refuse } from '../protocol';
import { nextId } from '../store';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { mayRead, mayWrite } from '../users/rights';
import { addCustomer, customers, newCustomer, projectsOf, renameCustomer } from './customers';
import type { Contact, Customer } from './records';

const byName = (a: Customer, b: Customer) => a.name.localeCompare(b.name, 'de');

/** Those in use, for whoever may read them. */
function register({ var: { state, user } }: Context<Env>, right: 'r' | 'w' = 'r') {
  const may = right === 'w' ? mayWrite : mayRead;
  if (!may(user, 'customers')) refuse('Bu işlem için yetkiniz yok.', 403);
  return customers(state).filter(({ archived }) => !archived);
}

const customerOf = (c: Context<Env>, id: unknown, right: 'r' | 'w' = 'r') =>
  register(c, right).find(customer => customer.id === Number(id)) ?? refuse('Bu kayıt artık yok.', 404);

/** What somebody may open of the projects of a customer. */
function openTo({ var: { state, user } }: Context<Env>, customer: Customer) {
  const files = projectsOf(state, customer).filter(
    ({ entry, archived_on, deleted }) => !archived_on && !deleted && user.projects.includes(entry.id),
  );
  return {
    active: files.filter(({ entry }) => !entry.completed),
    done: files.filter(({ entry }) => entry.completed),
  };
}

const shown = ({ var: { state } }: Context<Env>, customer: Customer): { customer: ShownCustomer } => ({
  customer: {
    ...customer,
    projects: projectsOf(state, customer).flatMap(({ entry, deleted }) => (deleted ? [] : entry.id)),
  },
});

type CustomerForm = Omit<Customer, 'contacts' | 'archived'>;
type ContactForm = Omit<ShownContact, 'id'> & { id: number; contact_id: number };

const trimmed = <Form extends object>(form: Form) =>
  Object.fromEntries(
    Object.entries(form).map(([name, value]) => [name, typeof value === 'string' ? value.trim() : value]),
  ) as Form;

export const pages: Pages = {
  '/api/customers.php': {
    list(c): CustomerRegister {
      const { user } = c.var;
      return {
        customers: register(c)
          .sort(byName)
          .map(customer => {
            const { active, done } = openTo(c, customer);
            const { id, name, city, country } = customer;
            return { id, name, city, country, n_active: active.length, n_done: done.length };
          }),
        can_write: mayWrite(user, 'customers'),
        can_money: seesMoney(user),
      };
    },
    summary(c): CustomerSummary {
      const { state, user } = c.var;
      const can_money = seesMoney(user);
      const contractOf = ({ entry }: ProjectFile) => finances(state, entry.id).contract;
      const project = (file: ProjectFile) => {
        const { id, number, name } = file.entry;
        const t = sum(state.steel(id).positions, part => part.weight_total_kg) / 1000;
        return { id, number, name, t, ...(can_money && { bed: contractOf(file) }) };
      };
      return {
        customers: register(c)
          .sort(byName)
          .map(customer => {
            const { active, done } = openTo(c, customer);
            return {
              id: customer.id,
              name: customer.name,
              ...(can_money && { total: sum([...active, ...done], contractOf) }),
              active: active.map(file => ({ ...project(file), pct: progressOf(state, file.entry.id).pct })),
              done: done.map(file => ({ ...project(file), end: file.completed_on })),
            };
          }),
        can_money,
      };
    },
    get: c => shown(c, customerOf(c, c.req.query('id'))),
    async save(c) {
      const { state, user } = c.var;
      const { id, name, ...form } = trimmed(await c.req.json<CustomerForm>());
      const known = register(c, 'w');
      if (!name) refuse(textIn(user.lang, 'cu.need_name'));
      // Projects know their client by his name.
      if (known.some(each => each.id !== id && each.name.toLowerCase() === name.toLowerCase())) {
        refuse(textIn(user.lang, 'cu.e_twin'), 409);
      }
      const customer = id ? customerOf(c, id, 'w') : addCustomer(state, name);
      renameCustomer(state, customer, name);
      // One from the archive keeps what nobody has typed anew.
      const blank: Record<string, unknown> = newCustomer(0, '');
      const typed = Object.entries(form).filter(([field, value]) => id || value !== blank[field]);
      return shown(c, Object.assign(customer, Object.fromEntries(typed)));
    },
    async delete(c) {
      const { id } = await c.req.json<{ id: number }>();
      const customer = customerOf(c, id, 'w');
      if (shown(c, customer).customer.projects.length) refuse(textIn(c.var.user.lang, 'cu.archive_no'), 409);
      customer.archived = true;
      return {};
    },
    async contact_save(c) {
      const { id, contact_id, is_signer, ...texts } = trimmed(await c.req.json<ContactForm>());
      const { contacts } = customerOf(c, id, 'w');
      const all = customers(c.var.state).flatMap(each => each.contacts);
      const stored = contacts.find(each => each.id === contact_id);
      if (contact_id && !stored) refuse('Bu kayıt artık yok.', 404);
      const contact = stored ?? ({ id: nextId(all) } as Contact);
      if (!stored) contacts.push(contact);
      Object.assign(contact, texts, { is_signer: !!is_signer });
      return shown(c, customerOf(c, id));
    },
    async contact_del(c) {
      const { id, contact_id } = await c.req.json<ContactForm>();
      const customer = customerOf(c, id, 'w');
      customer.contacts = customer.contacts.filter(each => each.id !== contact_id);
      return shown(c, customer);
    },
  },
};
