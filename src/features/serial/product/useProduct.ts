import { isSame } from '@/core/isSame';
import { mergeAs } from '@/core/mergeAs';
import { amountParse, decimalParse } from '@/core/numbers';
// biome-ignore lint/plugin: figures typed for the old unit are stored before those of the new one.
import { changedSince, useCreateOnce, wordsReplaced } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import type { SeriesHost } from '../base/host';
import { unitOf } from '../base/quantities';
import type { SerialProduct, SeriesBoot } from '../base/records';
import {
  checkFigures,
  FIGURE_NAMES,
  type FigureName,
  fieldsFor,
  figuresToSend,
  NO_FIGURES,
  type ProductForm,
  productForm,
  typeCode,
} from './form';

type Count = ProductForm['count'];

const asAmount = mergeAs(amountParse);

const MERGE = {
  per_piece: asAmount,
  unit_kg: asAmount,
  mat_cost: asAmount,
  coat_cost: asAmount,
  target_h: mergeAs(decimalParse),
  // With the unit, a colleague has changed all figures.
  count: (known: Count[], mine: Count, now: Count) => ({
    value: mine,
    isClash: !known.some(({ unit }) => unit === now.unit),
  }),
};

/** The form of a product, or of a new one, and how it is stored. */
export function useProduct({ sid, data: boot, look, send }: SeriesHost, opened?: SerialProduct) {
  const find = ({ products }: SeriesBoot) => products.find(({ id }) => id === opened?.id);
  const product = find(boot) ?? opened;
  const record = productForm(boot, product);
  const draftName = useFormKey(`series ${sid} product ${opened?.id ?? 'new'}`, !opened);
  const draft = useDraft(draftName, record);
  const { values, isDirty, edit } = draft;
  const createOnce = useCreateOnce<number, object | undefined>(draftName, isDirty);

  const isManager = boot.view === 'mgr' || boot.me?.role === 'ad';
  const usual = boot.unit_def[typeCode(boot, values.typeBefore || values.worktype) ?? ''];
  const unit = values.count.unit || usual || 'adet';
  const isConverted = !!product && !isSame(values.count, record.count);
  const figures: Record<FigureName, string> = isConverted ? values.count : values;

  const editFigure = (name: FigureName, text: string) =>
    edit(isConverted ? { count: { ...values.count, [name]: text } } : { [name]: text });

  function editUnit(next: string) {
    if (next === unit) edit({ count: { ...values.count, unit } });
    else edit({ count: { unit: next, ...NO_FIGURES }, ...(!product && { per_piece: '', unit_kg: '' }) });
  }

  const bodyOf = ({ code, name, worktype }: ProductForm, counted: string) => ({
    code: code.trim(),
    name: name.trim(),
    unit: counted,
    worktype: typeCode(boot, worktype) ?? worktype.trim(),
  });

  function add() {
    const body = { ...bodyOf(values, unit), ...figuresToSend(values, unit, isManager) };
    return createOnce({
      known: boot.products.map(({ id }) => id),
      body,
      send: () => send('product_save', { prod: 0, ...body }),
      async find(isMine, sent) {
        const now = await look();
        const stored = now.products.find(({ id, code, name }) => isMine(id, code || name));
        if (!stored) return undefined;
        const counted = unitOf(stored);
        const latest = {
          ...bodyOf(productForm(now, stored), counted),
          ...figuresToSend({}, counted, isManager, stored),
        };
        const form = { ...body, ...latest, ...changedSince(sent, body) };
        return {
          reply: undefined,
          amend: () => send('product_save', { prod: stored.id, ...form }),
          replaced: wordsReplaced(sent, body, latest),
        };
      },
    });
  }

  const update = (counted: string, fields?: FigureName[]) =>
    draft.saveOver({
      look,
      read(now) {
        const stored = find(now);
        return stored && productForm(now, stored);
      },
      merge: MERGE,
      fields,
      async send(form, changes, now) {
        // What was typed is that of the unit in view.
        if (form.count.unit !== counted) throw new Error(t('Bu arada başkası kaydetti'));
        const typed = FIGURE_NAMES.filter(name => form.count[name].trim()).map(name => [name, form.count[name]]);
        const own = changes.count
          ? figuresToSend(Object.fromEntries(typed), counted, isManager)
          : figuresToSend(changes, counted, isManager, find(now));
        return send('product_save', { prod: opened?.id, ...bodyOf(form, counted), ...own });
      },
    });

  /** Undefined: it isn't stored as it stands there. */
  async function save() {
    if (!values.worktype.trim()) throw new Error(wt('p5.ser.wt_new_q'));
    const before = product ? unitOf(product) : unit;
    checkFigures(values, before);
    if (!product) return draft.save(add);
    if (!isDirty) return {};
    if (!isConverted) return update(unit);
    checkFigures(values.count, unit);
    // A price typed for the old unit is converted with everything else.
    const isFirst = FIGURE_NAMES.some(name => values[name] !== record[name]);
    if (isFirst) await update(before, FIGURE_NAMES);
    return update(unit);
  }

  return { draft, product, unit, isConverted, fields: fieldsFor(unit, isManager), figures, editFigure, editUnit, save };
}
