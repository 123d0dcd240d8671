import { wt } from '@/core/server/webDict';

const SHORT: Record<string, string> = { tavik_de: 'TAVIK DE', tavik_tr: 'TAVIK TR' };

/** What a company is called where there is little room; an unknown one by its code. */
export const setupCompany = (code?: string | null) =>
  code === 'joint' ? wt('kur.co.joint') : (SHORT[code ?? ''] ?? code ?? '');
