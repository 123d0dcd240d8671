import type { Figure } from '@/core/data/reader';

export const CATEGORIES = ['material', 'personal', 'subcontractor', 'equipment', 'transport', 'other'] as const;
/** The most urgent first. */
export const PRIORITIES = ['critical', 'high', 'normal', 'low'] as const;
/** "quote" is an estimate: the offer is still to come. */
export const STATES = ['quote', 'open', 'ordered', 'paid'] as const;

export type Category = (typeof CATEGORIES)[number];
export type Priority = (typeof PRIORITIES)[number];
export type ItemState = (typeof STATES)[number];

/** A payment that the project will need. */
export type BudgetItem = {
  id: number;
  pos_no?: Figure;
  title?: string | null;
  amount?: Figure;
  due_date?: string | null;
  category?: string | null;
  supplier?: string | null;
  priority?: string | null;
  status?: string | null;
  note?: string | null;
};

export type Plan = { items: BudgetItem[]; suppliers: string[] };
