import { n0 } from '@/core/figures';
import { num } from '@/core/numbers';
import type { ShippingPlan } from './records';

/** Whether this weight in kg is more than so many tonnes. */
export const isOver = (kg: number, cap: number) => kg > cap * 1000 + 0.05;

export const tonnes = (kg: unknown, digits = 1) => `${num(n0(kg) / 1000, digits)} t`;
export const capacity = (cap: unknown) => `${num(n0(cap), 2)} t`;

/** The first load that can still take so much; else a new one. */
export const firstFitting = (plans: readonly ShippingPlan[], kg: number): string =>
  String(plans.find(plan => !isOver(n0(plan.kg) + kg, n0(plan.cap_t)))?.id ?? 'new');
