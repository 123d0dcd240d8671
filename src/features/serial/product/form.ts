import { asNumber } from '@/core/figures';
import { amountParse, amountText, decimalParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { isPieces, unitName } from '../base/quantities';
import type { SerialProduct, SeriesBoot } from '../base/records';

type Figure = {
  label: (unit: string) => string;
  /** Prices and targets are the managers'. */
  isFor: (unit: string, isManager: boolean) => boolean;
  read: (text: string) => number | null;
  isMoney?: boolean;
};

export type FigureName = 'per_piece' | 'unit_kg' | 'mat_cost' | 'coat_cost' | 'target_h';

const forManagers = (_: string, isManager: boolean) => isManager;

/** What is told of one unit of a product. */
const FIGURES: Record<FigureName, Figure> = {
  per_piece: { label: unit => wt(`p5.ser.per_piece_${unit}`), isFor: unit => !isPieces(unit), read: amountParse },
  unit_kg: {
    label: unit => wt('p5.ser.kg_u_f', { u: unitName(unit) }),
    isFor: unit => unit !== 'kg',
    read: amountParse,
  },
  mat_cost: {
    label: unit => `${wt('p5.ser.mat_u', { u: unitName(unit) })} (€)`,
    isFor: forManagers,
    read: amountParse,
    isMoney: true,
  },
  coat_cost: {
    label: unit => `${wt('p5.ser.coat_u', { u: unitName(unit) })} (€)`,
    isFor: forManagers,
    read: amountParse,
    isMoney: true,
  },
  target_h: {
    label: unit => wt('p5.ser.target_u', { u: unitName(unit) }),
    isFor: forManagers,
    read: decimalParse,
  },
};

export const figuresFor = (unit: string, isManager: boolean) =>
  (Object.entries(FIGURES) as [FigureName, Figure][]).filter(([, { isFor }]) => isFor(unit, isManager));

/** Those that were worked out from another unit have many decimals. */
const figureText = (value: unknown) => amountText(asNumber(asNumber(value)?.toFixed(4)));

const figuresOf = ({ per_piece, unit_kg, mat_cost, coat_cost, target_h }: Partial<SerialProduct> = {}) => ({
  per_piece: figureText(per_piece),
  unit_kg: figureText(unit_kg),
  mat_cost: figureText(mat_cost),
  coat_cost: figureText(coat_cost),
  target_h: figureText(target_h),
});

export const NO_FIGURES = figuresOf();

/** Work types stand there by name: one that is still to come has nothing else. */
export function productForm({ types }: SeriesBoot, product?: SerialProduct) {
  const type = product ? product.worktype : 'steel';
  return {
    code: product?.code ?? '',
    name: product?.name ?? '',
    worktype: types.find(({ code }) => code === type)?.name ?? type ?? '',
    isNewType: false,
    /** Of a new product: undefined until the user chooses. */
    unit: product && (product.unit || 'adet'),
    ...figuresOf(product),
    /** The figures of another unit than the stored one. Those left empty are converted by the server. */
    converted: NO_FIGURES,
  };
}

export type ProductForm = ReturnType<typeof productForm>;

export const typeCode = ({ types }: SeriesBoot, name: string) => types.find(type => type.name === name)?.code;
