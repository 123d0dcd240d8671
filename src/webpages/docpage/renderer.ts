import { esc } from '@/shared/report/esc';
import { kpis, signBlock } from './blocks';
import { deliver, pdfName } from './deliver';
import { isPhone } from './device';
import { doc } from './doc';
import { open } from './open';
import { pdfFromHtml } from './pdf/pdfFromHtml';
import { output } from './pdfButton';
import { publish } from './publish';
import { unit } from './units';

/** What web pages call. */
export const TAVIKDOC = {
  doc,
  kpis,
  esc,
  signBlock,
  unit,
  isPhone,
  output,
  pdfFromHtml,
  deliver,
  pdfName,
  open,
  publish,
};
