import type { SiteHref } from '@/shell/nav/records';

/** A key figure, formatted by the server: in `v` the unit stands inside a small element. */
export type KbarItem = { label: string; v: string; sub?: string; bad?: boolean; href?: SiteHref };

/** How a project stands. */
export type RiskChip = readonly [tone: string, text: string];

/** A company of the group; empty for all of them. */
export type CoCode = '' | 'tavik_tr' | 'tavik_de';
