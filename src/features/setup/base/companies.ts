import { wt } from '@/core/server/webDict';
import { groupCompany } from '@/shared/rich/companies';

/** What a company is called where there is little room; an unknown one by its code. */
export const setupCompany = (code?: string | null) => (code === 'joint' ? wt('kur.co.joint') : groupCompany(code));
