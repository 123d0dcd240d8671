import { mergeAs } from '@/core/mergeAs';
import { amountParse, decimalParse, numCheck } from '@/core/numbers';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { SeriesHost } from '../base/host';
import type { SerialProduct, SeriesBoot } from '../base/records';
import { type FigureName, figuresFor, NO_FIGURES, type ProductForm, productForm, typeCode } from './form';

const asTrimmed = mergeAs((text: string) => text.trim());
const asAmount = mergeAs(amountParse);

const MERGE = {
  ...{ code: asTrimmed, name: asTrimmed, worktype: asTrimmed },
  ...{ per_piece: asAmount, unit_kg: asAmount, mat_cost: asAmount, coat_cost: asAmount },
  target_h: mergeAs(decimalParse),
};

/** The form of a product, or of a new one, and how it is stored. */
export function useProduct({ sid, boot, query, send }: SeriesHost, opened?: SerialProduct) {
  const find = ({ products }: SeriesBoot) => products.find(({ id }) => id === opened?.id);
  const product = find(boot) ?? opened;
  const draftName = `series ${sid} product ${opened?.id ?? 'new'}`;
  const draft = useDraft(draftName, productForm(boot, product));
  const { values, isDirty, edit } = draft;
  const createOnce = useCreateOnce<number, object | undefined>(draftName, isDirty);

  const unit = values.unit ?? boot.unit_def[typeCode(boot, values.worktype) ?? ''] ?? 'adet';
  const isConverted = !!product && unit !== (product.unit || 'adet');
  const fields = figuresFor(unit, boot.view === 'mgr' || boot.me.role === 'ad');
  const figures: Record<FigureName, string> = isConverted ? values.converted : values;

  const editFigure = (name: FigureName, text: string) =>
    edit(isConverted ? { converted: { ...values.converted, [name]: text } } : { [name]: text });

  const editUnit = (next: string) =>
    edit({ unit: next, ...(product ? { converted: NO_FIGURES } : { per_piece: '', unit_kg: '' }) });

  const bodyOf = ({ code, name, worktype }: ProductForm, typed: Partial<Record<FigureName, string>>) => ({
    ...{ code: code.trim(), name: name.trim(), unit, worktype: typeCode(boot, worktype) ?? worktype.trim() },
    ...Object.fromEntries(
      fields.flatMap(([figure, { read }]) => {
        const text = typed[figure];
        return text === undefined ? [] : [[figure, read(text)]];
      }),
    ),
  });

  function add() {
    const body = bodyOf(values, values);
    const store = (prod = 0) => send('product_save', { prod, ...body });
    return createOnce({
      known: boot.products.map(({ id }) => id),
      body,
      send: store,
      async find(isMine) {
        const stored = (await query.look()).products.find(({ id, code }) => isMine(id, code));
        return stored && { reply: undefined, amend: () => store(stored.id) };
      },
    });
  }

  const update = () =>
    draft.saveOver({
      look: query.look,
      read(now) {
        const stored = find(now);
        return stored && productForm(now, stored);
      },
      merge: MERGE,
      async send(form, changes) {
        // What was typed is that of the unit in view.
        if (form.unit !== unit) throw new Error(t('Bu arada başkası kaydetti'));
        const typed = Object.entries(values.converted).filter(([, text]) => text.trim());
        const body = bodyOf(form, isConverted ? Object.fromEntries(typed) : changes);
        return send('product_save', { prod: opened?.id, ...body });
      },
    });

  /** Undefined: it isn't stored as it stands there. */
  async function save() {
    if (!values.worktype.trim()) throw new Error(wt('p5.ser.wt_new_q'));
    for (const [name, { label, read }] of fields) numCheck([[label(unit), figures[name]]], read);
    if (opened && !isDirty) return {};
    return opened ? update() : draft.save(add);
  }

  return { draft, product, unit, isConverted, fields, figures, editFigure, editUnit, save };
}
