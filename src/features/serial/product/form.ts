import { asNumber } from '@/core/figures';
import { keysOf } from '@/core/keys';
import { amountParse, amountText, decimalParse, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { formatNumber } from '@/core/written';
import { unitName, unitOf } from '../base/quantities';
import type { SerialProduct, SeriesBoot } from '../base/records';

type Figure = {
  label: (unit: string) => string;
  read: (text: string) => number | null;
  /** The unit of which it says nothing. */
  notFor?: string;
  /** Prices and targets are the managers'. */
  isManagers?: boolean;
  isMoney?: boolean;
  /** Of a weight or length. */
  sign?: (unit: string) => string;
};

export type FigureName = 'per_piece' | 'unit_kg' | 'mat_cost' | 'coat_cost' | 'target_h';

type Typed = Partial<Record<FigureName, string>>;

const price = (key: string): Figure => ({
  label: unit => `${wt(key, { u: unitName(unit) })} (€)`,
  read: amountParse,
  isManagers: true,
  isMoney: true,
});

/** What is told of one unit of a product. */
const FIGURES: Record<FigureName, Figure> = {
  per_piece: { label: unit => wt(`p5.ser.per_piece_${unit}`), read: amountParse, notFor: 'adet', sign: unitName },
  unit_kg: {
    label: unit => wt('p5.ser.kg_u_f', { u: unitName(unit) }),
    read: amountParse,
    notFor: 'kg',
    sign: () => 'kg',
  },
  mat_cost: price('p5.ser.mat_u'),
  coat_cost: price('p5.ser.coat_u'),
  target_h: { label: unit => wt('p5.ser.target_u', { u: unitName(unit) }), read: decimalParse, isManagers: true },
};

const figuresFor = (isManager: boolean) =>
  (Object.entries(FIGURES) as [FigureName, Figure][]).filter(([, { isManagers }]) => isManager || !isManagers);

export const fieldsFor = (unit: string, isManager: boolean) =>
  figuresFor(isManager).filter(([, { notFor }]) => notFor !== unit);

/** How a weight or length is understood: "1.250" may be a thousand, or a bit more than one. */
export function readAs(text: string, sign: string) {
  const amount = amountParse(text);
  return amount === null || Number.isNaN(amount) ? undefined : `= ${formatNumber(amount, 2, 4)} ${sign}`;
}

/** Fails for what is no number. */
export const checkFigures = (typed: Typed, unit: string) =>
  fieldsFor(unit, true).forEach(([name, { label, read }]) => {
    numCheck([[label(unit), typed[name]]], read);
  });

/** As plain numbers. Those not typed stay as they are stored, to the last decimal, or are left out. */
export const figuresToSend = (typed: Typed, unit: string, isManager: boolean, stored?: SerialProduct) =>
  Object.fromEntries(
    figuresFor(isManager).flatMap(([name, { notFor, read }]) => {
      const text = typed[name];
      if (notFor === unit) return [[name, null]];
      if (text !== undefined) return [[name, read(text)]];
      return stored ? [[name, asNumber(stored[name])]] : [];
    }),
  );

/** Those that were worked out from another unit have many decimals. */
const figureText = (value: unknown) => amountText(asNumber(asNumber(value)?.toFixed(4)));

const figuresOf = (product: Partial<SerialProduct> = {}) => ({
  per_piece: figureText(product.per_piece),
  unit_kg: figureText(product.unit_kg),
  mat_cost: figureText(product.mat_cost),
  coat_cost: figureText(product.coat_cost),
  target_h: figureText(product.target_h),
});

export const NO_FIGURES = figuresOf();

export const FIGURE_NAMES = keysOf(NO_FIGURES);

/** Work types stand there by name: one that is still to come has nothing else. */
export function productForm({ types }: SeriesBoot, product?: SerialProduct) {
  const type = product?.worktype || 'steel';
  return {
    code: product?.code ?? '',
    name: product?.name ?? '',
    worktype: types.find(({ code }) => code === type)?.name ?? type,
    /** What was chosen before the user began to name a new one. */
    typeBefore: '',
    ...figuresOf(product),
    /**
     * The unit of a new product is empty until the user chooses. For another than the stored one, its figures stand here:
     * those left empty are converted by the server.
     */
    count: { unit: product ? unitOf(product) : '', ...NO_FIGURES },
  };
}

export type ProductForm = ReturnType<typeof productForm>;

export const typeCode = ({ types }: SeriesBoot, name: string) => types.find(type => type.name === name)?.code;
