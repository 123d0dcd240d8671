import { wt } from '@/core/server/webDict';

/** What a check, a question or a measurement has come to, in words. */
export const resultText = (code: string | undefined) => wt(code === 'wait' ? 'hg.r_wait' : `hg.res.${code || 'none'}`);
