import { WT as PAGE_WT } from '@/shell/kit/tables';

/** Text styles of the touch kit: those of the page kit with larger captions. */
export const WT = { ...PAGE_WT, cap: { ...PAGE_WT.cap, fontSize: 13, lineHeight: 18 } };

/** The smallest side of every control here: it is used in gloves. */
export const TOUCH = 44;
