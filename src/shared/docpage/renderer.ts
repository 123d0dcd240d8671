import { esc } from '@/shared/report/esc';
import { kpis, signBlock } from './blocks';
import { isPhone } from './device';
import { doc } from './doc';
import { pdfFromHtml } from './pdf/pdfFromHtml';
import { unit } from './units';

/** What web pages call. */
export const TAVIKDOC = { doc, kpis, esc, signBlock, unit, isPhone, pdfFromHtml };
