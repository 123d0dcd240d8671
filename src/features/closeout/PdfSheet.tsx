import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { LANGS } from '@/core/texts';
import { Check } from '@/kit/Check';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { openSite } from '@/shell/links/openHref';
import { firstChoice, mayHaveFigures, type PdfChoice, pdfHref } from './pdfChoice';
import type { SummaryCardData } from './records';

type Props = { pid: number; card: SummaryCardData; onClose: () => void };

/** Opens the summary for printing. */
export function PdfSheet({ pid, card, onClose }: Props) {
  const [choice, setChoice] = useState(() => firstChoice(card));
  const set = (change: Partial<PdfChoice>) => setChoice({ ...choice, ...change });

  function open() {
    onClose();
    return openSite(pdfHref(pid, card, choice));
  }

  return (
    <Sheet
      visible
      title={wt('kp.pdf_t')}
      onClose={onClose}
      actions={[{ label: wt('kp.pdf_open'), primary: true, onPress: open }]}
    >
      <Select label={wt('kp.pdf_lang')} value={choice.lang} options={LANGS} onChange={lang => set({ lang })} />
      <Select
        label={wt('kp.pdf_ver')}
        hint={wt('kp.pdf_v_h')}
        value={choice.cv}
        options={[
          ['0', wt('kp.pdf_v_int')],
          ['1', wt('kp.pdf_v_cv')],
        ]}
        onChange={cv => set({ cv })}
      />
      {mayHaveFigures(card, choice) && (
        <Check label={wt('kp.pdf_fin')} sub={wt('kp.pdf_fin_h')} value={choice.fin} onChange={fin => set({ fin })} />
      )}
    </Sheet>
  );
}
