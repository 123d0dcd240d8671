import type { Context } from 'hono';
import { type Env, refuse } from '../protocol';
import { shipments } from '../shipping/shipments';
import type { State } from '../state';
import { nextId } from '../store';
import type { Product, Series } from './records';
import { allSeries } from './series';
import { typeCodeOf, UNITS } from './types';
import { visitTo } from './visit';

const MEASURES = ['per_piece', 'unit_kg'] as const;
const COSTS = ['mat_cost', 'coat_cost', 'target_h'] as const;

type Figures = Partial<Pick<Product, (typeof MEASURES | typeof COSTS)[number]>>;

/** Figures that were typed. Those missing stay as they are. */
type Form = Figures & Pick<Product, 'code' | 'name' | 'worktype' | 'unit'> & { prod: number };

type Measured = Pick<Product, 'unit' | 'per_piece' | 'unit_kg'>;

const inPiece = ({ unit, per_piece }: Measured) => (unit === 'adet' ? 1 : per_piece);
const weightOf = ({ unit, unit_kg }: Measured) => (unit === 'kg' ? 1 : unit_kg);

/** How much of the next unit there is in one of the old, by what a piece holds or weighs; undefined where nobody can know. */
function factorTo(next: Measured, old: Measured): number | undefined {
  if (next.unit === old.unit) return 1;
  const [pieceNow, pieceThen, weightNow, weightThen] = [inPiece(next), inPiece(old), weightOf(next), weightOf(old)];
  if (pieceNow && pieceThen) return pieceNow / pieceThen;
  return weightNow && weightThen ? weightThen / weightNow : undefined;
}

/** So exact that the way back leads to the same figure. */
const exact = (value: number) => Number(value.toPrecision(12));

/** Everything that is counted in the unit of a product. */
function convert(state: State, series: Series, product: Product, unit: string, factor: number) {
  const quantity = (n: number) => (unit === 'adet' ? Math.round(n * factor) : Math.round(n * factor * 100) / 100);
  const price = (euros: number | null) => euros && exact(euros / factor);
  const [piece, weight] = [inPiece(product), weightOf(product)];
  Object.assign(product, {
    unit,
    per_piece: piece && exact(piece * factor),
    unit_kg: weight && exact(weight / factor),
    stock: quantity(product.stock),
    mat_cost: price(product.mat_cost),
    coat_cost: price(product.coat_cost),
    target_h: price(product.target_h),
  });
  for (const day of Object.values(series.made)) {
    const n = day[product.id];
    if (n) day[product.id] = quantity(n);
  }
  for (const { prices } of Object.values(series.closed)) {
    const then = prices[product.id];
    if (then) prices[product.id] = { mat_cost: price(then.mat_cost), coat_cost: price(then.coat_cost) };
  }
  const arrived = (got: number | null) => (got === null ? null : quantity(got));
  const isOfIt = (line: { product_id: number }) => line.product_id === product.id;
  for (const line of series.requests.flatMap(({ lines }) => lines.filter(isOfIt))) {
    Object.assign(line, { qty: quantity(line.qty), got: arrived(line.got) });
  }
  // What comes off a truck again goes back on stock.
  const loads = state.projects.flatMap(({ id }) => [...shipments(state, id).loads.values()]);
  for (const { std, missing } of loads) {
    for (const line of std.filter(isOfIt)) line.n = quantity(line.n);
    const lost = missing.get(`std:${product.id}`);
    if (lost) missing.set(`std:${product.id}`, quantity(lost));
  }
}

const isCounted = ({ made, requests }: Series, { id, stock, mat_cost, coat_cost, target_h }: Product) =>
  [stock, mat_cost, coat_cost, target_h].some(Boolean) ||
  Object.values(made).some(day => day[id]) ||
  requests.some(({ lines }) => lines.some(line => line.product_id === id));

/** `a=product_save`: a product's data. Prices and targets are the managers'. */
export async function saveProduct(c: Context<Env>) {
  const { state, series, standing, text } = visitTo(c, 'setup');
  const { prod, unit, code, name, worktype, ...given } = await c.req.json<Form>();
  const own = [...MEASURES, ...(standing === 'mgr' ? COSTS : [])].filter(figure => given[figure] !== undefined);
  const figures: Figures = Object.fromEntries(own.map(figure => [figure, given[figure]]));
  const isWrong = Object.values(figures).some(value => value !== null && !(Number(value) >= 0));
  if (!code?.trim() || !worktype || !UNITS.includes(unit) || isWrong) refuse(text('p5.ser.err.product'));
  if (series.products.some(each => each.id !== prod && each.code === code.trim())) refuse(text('p5.ser.err.code'), 409);

  const known = series.products.find(({ id }) => id === prod);
  if (prod && !known) refuse('Bu kayıt artık yok.', 404);
  const product: Product = known ?? {
    id: nextId(allSeries(state).flatMap(each => each.products)),
    code,
    name,
    worktype,
    unit,
    stock: 0,
    per_piece: null,
    unit_kg: null,
    mat_cost: null,
    coat_cost: null,
    target_h: null,
  };
  if (unit !== product.unit) {
    const factor = factorTo({ per_piece: null, unit_kg: null, ...figures, unit }, product);
    if (factor) convert(state, series, product, unit, factor);
    else if (isCounted(series, product)) refuse(text('p5.ser.err.unit'), 409);
    else Object.assign(product, { per_piece: null, unit_kg: null });
  }
  Object.assign(product, {
    code: code.trim(),
    name: name?.trim() || null,
    unit,
    worktype: typeCodeOf(state, worktype),
  });
  Object.assign(product, figures);
  if (unit === 'adet') product.per_piece = null;
  if (unit === 'kg') product.unit_kg = null;
  if (!known) series.products.push(product);
  return { prod: product.id };
}
