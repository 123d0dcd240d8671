import type { PurchaseType, Supplier } from '@/features/purchasing/records';
import { type Actions, refuse } from '../protocol';
import type { State } from '../state';
import { allPurchases } from './purchases';
import { addSupplier, purchaseTypes, renameSupplier, similarSuppliers, suppliers } from './register';
import { needRight } from './rights';

const supplierIn = (state: State, id: number) =>
  suppliers(state).find(each => each.id === id) ?? refuse('p5.buy.err.state', 409);

type SupplierForm = Supplier & { id: number; new_ok?: number };

type TypeForm = Partial<Record<'code' | 'name' | 'tr' | 'de' | 'en' | 'cost_cat', string>>;

/** `/api/buy.php`: suppliers and purchase types. */
export const registerChanges: Actions = {
  async sup_save(c) {
    const { state, user } = c.var;
    needRight(user, 'sup_w');
    const { id, new_ok, ...fields } = await c.req.json<SupplierForm>();
    const name = fields.name.trim() || refuse('p5.buy.err.supplier');
    const known = id ? supplierIn(state, id) : undefined;
    const similar = known?.name === name || new_ok ? [] : similarSuppliers(state, name, id);
    if (similar.length) return { ok: true, ask: 'sup_similar', name, similar };
    if (known) {
      renameSupplier(state, known.name, name);
      Object.assign(known, fields, { name });
    } else addSupplier(state, { ...fields, name });
    return { ok: true };
  },
  /** One supplier was entered twice. */
  async sup_merge(c) {
    const { state, user } = c.var;
    needRight(user, 'sup_w');
    const { from, to } = await c.req.json<{ from: number; to: number }>();
    const [twice, kept] = [supplierIn(state, from), supplierIn(state, to)];
    if (twice === kept) refuse('p5.err.save');
    renameSupplier(state, twice.name, kept.name);
    suppliers(state).splice(suppliers(state).indexOf(twice), 1);
    return { ok: true };
  },
  async sup_active(c) {
    const { state, user } = c.var;
    needRight(user, 'sup_w');
    const { id, on } = await c.req.json<{ id: number; on: number }>();
    supplierIn(state, id).active = on;
    return { ok: true };
  },
  async type_save(c) {
    const { state, user } = c.var;
    needRight(user, 'sup_w');
    const { code, name = '', cost_cat = 'material', ...form } = await c.req.json<TypeForm>();
    const [first = ''] = [form.tr, form.de, form.en, name].map(text => text?.trim()).filter(Boolean);
    if (!first) refuse('p5.buy.type_new');
    const all = purchaseTypes(state);
    const names = { tr: form.tr || first, de: form.de || first, en: form.en || first };
    const known = all.find(type => (code ? type.code === code : !type.off && type.tr === names.tr));
    if (code && !known) refuse('p5.buy.err.state', 409);
    if (known) {
      if (code) Object.assign(known, names, { cost_cat });
      return { ok: true, code: known.code };
    }
    const added: PurchaseType = { ...names, code: `t${all.length + 1}`, color: '#8A6D3B', cost_cat };
    all.push(added);
    return { ok: true, code: added.code };
  },
  /** One that is in use is only not offered any more. */
  async type_del(c) {
    const { state, user } = c.var;
    needRight(user, 'sup_w');
    const { code } = await c.req.json<{ code: string }>();
    const all = purchaseTypes(state);
    const type = all.find(each => each.code === code && code !== 'diger') ?? refuse('p5.err.perm', 403);
    if (allPurchases(state).some(({ ptype }) => ptype === code)) type.off = 1;
    else all.splice(all.indexOf(type), 1);
    return { ok: true };
  },
};
