import type { NcrState } from '../records';

/** The way of a non-conformance. A void one has left it. */
export const NCR_FLOW = ['open', 'in_fix', 'verified', 'closed'] as const;
export type NcrStep = (typeof NCR_FLOW)[number];

export const NCR_STATES: readonly NcrState[] = [...NCR_FLOW, 'void'];

export const NCR_CAUSES = ['material', 'fabrication', 'dimension', 'assembly', 'design', 'transport', 'other'] as const;

/** Kinds of defects. Punch items bring their own, which begin with "punch_". */
export const NCR_TYPES = ['missing', 'damage', 'dimension', 'welding', 'assembly', 'coating', 'other'] as const;

/** Where one can be raised. */
export const NCR_ORIGINS = ['field', 'insp', 'ncr', 'punch'] as const;

/** Who caused it. */
export const NCR_CATEGORIES = ['internal', 'client', 'supplier', 'sub', 'other'] as const;

export const NCR_PRIORITIES = ['normal', 'high', 'critical'] as const;

export const NCR_AREAS = ['shop', 'site', 'all'] as const;
