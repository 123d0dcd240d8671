import { amountParse, amountText } from '@/core/numbers';
import { foldTr, lowerTr } from '@/core/order';
import { t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import type { ProjectEdit } from './records';

/** The phase of a completed project. */
const COMPLETED = 'tamamlandi';

export const NEW_CLIENT = '__new';

/** `sel` is a client's name, empty for none; `nw` is the name of a new one. */
export type ClientChoice = { sel: string; nw: string };

export const clientName = ({ sel, nw }: ClientChoice) => (sel === NEW_CLIENT ? nw.trim() : sel);

/** The price as the server reads it in every language. */
const priceField = (text: string) => String(amountParse(text) ?? '');

export const emptyProject = () => ({
  tur: 'celik',
  name: '',
  number: '',
  location: '',
  client: { sel: '', nw: '' },
  total_price: '',
  quote_id: 0,
});

type NewProject = ReturnType<typeof emptyProject>;

export const newFields = ({ client, name, number, location, total_price, ...form }: NewProject, hasPrice: boolean) => ({
  ...form,
  name: name.trim(),
  number: number.trim(),
  location: location.trim(),
  client_sel: client.sel,
  client_new: client.nw,
  total_price: hasPrice ? priceField(total_price) : null,
});

export const editForm = (project: ProjectEdit, today: string) => ({
  name: project.name,
  number: project.number ?? '',
  location: project.location ?? '',
  company: project.company ?? '',
  phase: project.phase || 'hazirlik',
  pm_name: project.pm_name ?? '',
  site_chief_name: project.site_chief_name ?? '',
  shop_chief_name: project.shop_chief_name ?? '',
  quote_id: Number(project.quote_id) || 0,
  client: { sel: project.client ?? '', nw: '' },
  total_price: amountText(Number(project.total_price) || null),
  completed_on: today,
});

type EditForm = ReturnType<typeof editForm>;

export const editFields = ({ client, total_price, ...form }: EditForm, { id, price_edit }: ProjectEdit) => ({
  ...form,
  id,
  client_sel: client.sel,
  client_new: client.nw,
  completed_on: form.phase === COMPLETED ? form.completed_on : '',
  total_price: price_edit ? priceField(total_price) : null,
});

/** Whether saving completes the project. */
export const completes = (form: EditForm, project: ProjectEdit) =>
  form.phase === COMPLETED && project.phase !== COMPLETED;

/** A client that was stored once stays on offer, also when the list doesn't know him any more. */
export function clientOptions(sel: string, clients: string[]): Option[] {
  const isStranger = sel !== '' && sel !== NEW_CLIENT && !clients.includes(sel);
  return [
    ['', t('— Müşteri seçin —')],
    ...[...(isStranger ? [sel] : []), ...clients].map((name): Option => [name, name]),
    [NEW_CLIENT, t('+ Yeni müşteri')],
  ];
}

/** Names to finish what was typed, which may lack the Turkish letters. */
export function suggestNames(typed: string, users: string[]): string[] {
  const text = typed.trim();
  if (text.length < 2) return [];
  const isFull = (name: string) => lowerTr(name) === lowerTr(text);
  return users.filter(name => foldTr(name).includes(foldTr(text)) && !isFull(name)).slice(0, 4);
}
