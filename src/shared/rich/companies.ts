/** The companies of the group, as they are called where there is little room. */
export const GROUP_COMPANIES: Record<string, string> = { tavik_de: 'TAVIK DE', tavik_tr: 'TAVIK TR' };

/** One that isn't of the group goes by its code. */
export const groupCompany = (code?: string | null) => GROUP_COMPANIES[code ?? ''] ?? code ?? '';
