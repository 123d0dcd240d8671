export type V = [number, number, number];

export const add = (a: V, b: V, times = 1): V => [a[0] + b[0] * times, a[1] + b[1] * times, a[2] + b[2] * times];
export const sub = (a: V, b: V): V => add(a, b, -1);
export const dot = (a: V, b: V) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const unit = (a: V): V => add([0, 0, 0], a, 1 / Math.hypot(...a));
export const between = (a: V, b: V, share: number): V => add(a, sub(b, a), share);

export const cross = (a: V, b: V): V => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];

/** `a` without what it has of the direction `way`. */
export const aside = (a: V, way: V): V => unit(add(a, way, -dot(a, way)));

/** Turned about the vertical. */
export const spin = ([x, y, z]: V, angle: number): V => [
  x * Math.cos(angle) - z * Math.sin(angle),
  y,
  x * Math.sin(angle) + z * Math.cos(angle),
];

/** The joint of a limb that bends towards `to`, and its far end: nearer than `b` when the limb is too short. */
export function bend(a: V, b: V, upper: number, lower: number, to: V): [V, V] {
  const way = unit(sub(b, a));
  const reach = Math.min(Math.hypot(...sub(b, a)), (upper + lower) * 0.995);
  const along = (upper ** 2 - lower ** 2 + reach ** 2) / (2 * reach);
  const out = Math.sqrt(Math.max(0, upper ** 2 - along ** 2));
  return [add(add(a, way, along), aside(to, way), out), add(a, way, reach)];
}
