import type { Context } from 'hono';
import type { ClientContact, SetupProject } from '@/features/setup/base/records';
import { addCustomer, chosenCustomer, clientOf, customers, docLangOf } from '../../customers/customers';
import { seesMoney } from '../../finance/rights';
import { memberIn, people } from '../../people/people';
import { filesOf } from '../../projects/office';
import { isManager } from '../../projects/projectList';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import { purchases } from '../../purchasing/purchases';
import { textIn } from '../../texts/serverTexts';
import { COMPANIES } from '../../users/companies';
import { firmsOf } from '../companies';
import { logValues } from '../log';
import { addRoom, partOf, setupRecord } from '../record';
import { maySetUp, setupToEdit } from '../rights';

const fileOf = ({ var: { state } }: Context<Env>, pid: number) =>
  filesOf(state).find(({ entry }) => entry.id === pid) ?? refuse('Proje bulunamadı', 404);

function projectOf(c: Context<Env>, pid: number): SetupProject & { phase: string } {
  const { entry, tur, number_de = '', client, location } = fileOf(c, pid);
  const { name, number, phase, completed } = entry;
  const durum = completed ? 'tamamlandi' : phase;
  return {
    name,
    number,
    number_de,
    no_both: [number, number_de].filter(Boolean).join(' / '),
    tur,
    durum,
    phase: durum,
    client: client ?? '',
    location: location ?? '',
    doc_lang: docLangOf(c.var.state, pid),
    scope: c.var.state.steel(pid).scope,
    ...firmsOf(c.var.state, pid),
  };
}

/** Also those of a project whose client nobody has chosen yet. */
const contactsOf = (c: Context<Env>, pid: number) =>
  clientOf(c.var.state, pid)?.contacts ?? fileOf(c, pid).contacts ?? [];

addRoom({
  fields(c) {
    const { state, user } = c.var;
    const pid = projectId(c);
    const right = maySetUp(state, user, pid) ? 'w' : '';
    const mayAdd = right === 'w';
    return {
      project: projectOf(c, pid),
      perm: {
        setup: right,
        steps: right,
        bom: right,
        types: right,
        fin: seesMoney(user),
        cust: mayAdd && isManager(user, 'setup'),
        cust_add: mayAdd,
      },
      contacts: contactsOf(c, pid),
      customers: customers(state)
        .filter(({ archived }) => !archived)
        .map(({ name, contacts }) => ({ name, contacts })),
      companies: Object.entries(COMPANIES).map(([code, short]) => ({ code, short })),
    };
  },
  done: {
    info(state, pid) {
      const file = filesOf(state).find(({ entry }) => entry.id === pid);
      return !!file?.client && !!file.location && !!file.entry.number;
    },
    // Steps that are pages of other areas.
    stages: (state, pid) => state.steel(pid).stages.length > 0,
    team: (state, pid) => people(state).some(person => memberIn(person, pid)),
    equipment: (state, pid) => purchases(state, pid).length > 0,
  },
});

type InfoForm = Record<'number' | 'number_de' | 'name' | 'location' | 'tur', string> & {
  client?: string;
  client_new?: 0 | 1;
  doc_lang?: 'de' | 'tr' | 'en';
  contacts?: ClientContact[];
};

export const pages: Pages = {
  '/api/kurulum.php': {
    get: c => partOf(c.req.query('part') ?? '')?.(c) ?? setupRecord(c),
    start(c) {
      setupToEdit(c);
      const { entry } = fileOf(c, projectId(c));
      if (entry.phase === 'hazirlik') entry.phase = 'imalat';
      return setupRecord(c);
    },
    async info_save(c) {
      setupToEdit(c);
      const { state, user } = c.var;
      const { name, number, client, client_new, contacts, ...form } = await c.req.json<InfoForm>();
      if (!name.trim()) refuse(textIn(user.lang, 'kur.err.name'));
      if (client !== undefined && !isManager(user, 'setup')) refuse('Bu işlem için yetkiniz yok.', 403);
      const pid = projectId(c);
      const file = fileOf(c, pid);
      const facts = () => ({
        name: file.entry.name,
        number: file.entry.number,
        client: file.client,
        location: file.location,
      });
      const before = facts();
      Object.assign(file.entry, { name, number });
      Object.assign(file, form);
      if (client !== undefined) file.client = client && (client_new ? addCustomer : chosenCustomer)(state, client).name;
      if (contacts) {
        const known = contactsOf(c, pid);
        let last = Math.max(0, ...[...customers(state).flatMap(each => each.contacts), ...known].map(({ id }) => id));
        // Others than managers may only add some.
        const kept = isManager(user, 'setup') ? [] : known;
        const sent = isManager(user, 'setup') ? contacts : contacts.filter(({ id }) => !id);
        file.contacts = [
          ...kept,
          ...sent.map(each => ({ ...each, id: Number(each.id) || ++last, is_signer: !!each.is_signer })),
        ];
      }
      logValues(c, 'project', 'Proje bilgileri', before, facts());
      return setupRecord(c);
    },
  },
};
