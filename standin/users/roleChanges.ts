import type { Context } from 'hono';
import type { Company } from '@/features/users/records';
import { changedIn, log } from '../history/changes';
import { people } from '../people/people';
import type { Actions, Env } from '../protocol';
import type { Words } from '../words';
import { fail, need } from './accountChanges';
import { companies } from './companies';
import type { Levels } from './records';
import { levelsOfRole, SECTIONS } from './rights';
import { followRole, type Role, roles } from './roles';
import { adminData, roleKeyOf } from './shown';

type RoleForm = { key: string; names: Words; descs: Words; perms: Levels; base: string };

/** "Ön montaj GmbH" becomes "on_montaj_gmbh", with a number where that is taken. */
function freeKey(name: string, taken: string[]) {
  const plain = name.toLowerCase().replaceAll('ı', 'i').normalize('NFD').replace(/\p{M}/gu, '');
  const wanted = plain.replace(/[^a-z0-9]+/g, '_').replace(/^_|_$/g, '') || 'x';
  let key = wanted;
  for (let n = 2; taken.includes(key); n++) key = `${wanted}_${n}`;
  return key;
}

const note = (
  c: Context<Env>,
  entity: 'role' | 'company',
  entity_id: string,
  action: 'create' | 'update' | 'delete',
  summary: string,
  values?: ReturnType<typeof changedIn>,
) => log(c.var.state, c.var.user, { module: 'setup', entity, entity_id, action, summary, ...values });

export const roleChanges: Actions = {
  async role_save(c) {
    need(c, 'admin');
    const all = roles(c.var.state);
    const { key, names, descs, perms, base } = await c.req.json<RoleForm>();
    if (!names[0]?.trim()) fail(c, 'role_name');
    const levels = Object.fromEntries(
      Object.entries(perms).filter(([each]) => SECTIONS.some(({ key }) => key === each)),
    );
    const stored = all.find(role => role.key === (key || base)) ?? fail(c, 'gone');
    if (['admin', 'field_worker'].includes(stored.key)) fail(c, 'role_fixed');
    const form = { names, descs, perms: levels };
    if (key) {
      const values = changedIn(levelsOfRole(stored), levels);
      Object.assign(stored, form);
      for (const user of c.var.state.users) followRole(c.var.state, user);
      note(c, 'role', key, 'update', `Rol değişti: ${names[0]}`, values);
    } else {
      const taken = all.map(role => role.key);
      const role: Role = { ...stored, ...form, key: freeKey(names[0], taken), kind: 'custom' };
      all.push(role);
      note(c, 'role', role.key, 'create', `Rol eklendi: ${names[0]}`);
    }
    return adminData(c);
  },
  async role_delete(c) {
    need(c, 'admin');
    const { state } = c.var;
    const { key } = await c.req.json<{ key: string }>();
    const role = roles(state).find(each => each.key === key) ?? fail(c, 'gone');
    if (role.kind !== 'custom' || state.users.some(user => roleKeyOf(user) === key)) fail(c, 'role_used');
    roles(state).splice(roles(state).indexOf(role), 1);
    note(c, 'role', key, 'delete', `Rol silindi: ${role.names[0]}`);
    return adminData(c);
  },
  async company_add(c) {
    need(c, 'write');
    const all = companies(c.var.state);
    const { name, legal_name, address, sub_of } = await c.req.json<Required<Company>>();
    if (!name.trim()) fail(c, 'co_name');
    if (!all.some(({ code, kind }) => code === sub_of && kind === 'internal')) fail(c, 'co_subof');
    const code = freeKey(
      name,
      all.map(each => each.code),
    );
    all.push({
      code,
      name,
      legal_name: legal_name ?? '',
      address: address ?? '',
      kind: 'partner',
      sub_of: sub_of ?? '',
    });
    note(c, 'company', code, 'create', `Şirket eklendi: ${name}`);
    return adminData(c);
  },
  async company_save(c) {
    need(c, 'write');
    const all = companies(c.var.state);
    const { code, name, legal_name, address, sub_of } = await c.req.json<Company>();
    const company = all.find(each => each.code === code) ?? fail(c, 'gone');
    if (!name.trim()) fail(c, 'co_name');
    if (company.kind !== 'internal') {
      if (!all.some(each => each.code === sub_of && each.kind === 'internal')) fail(c, 'co_subof');
      company.sub_of = sub_of ?? '';
    }
    // Its people stay with it.
    for (const person of people(c.var.state)) if (person.employer_name === company.name) person.employer_name = name;
    Object.assign(company, { name, legal_name, address });
    note(c, 'company', code, 'update', `Şirket değişti: ${name}`);
    return adminData(c);
  },
};
