import { useState } from 'react';
import { isOff } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SupplierQuestion } from '../records';
import { type Answer, answered, type SupplierAnswer } from '../rules/supplierNames';

type Props = {
  question: SupplierQuestion;
  /** Without an answer, nothing is sent. */
  onAnswer: (answer?: Answer) => void;
};

/** Is it a new supplier, or a known one under another name? */
export function NewSupplierSheet({ question, onAnswer }: Props) {
  const { name, similar } = question;
  const [chosen, choose] = useState<SupplierAnswer>(similar.length ? 0 : 'new');
  const answer = answered(question, chosen);
  const option = (value: SupplierAnswer, label: string) => (
    <Check key={value} label={label} value={chosen === value} onChange={() => choose(value)} />
  );

  return (
    <Sheet
      visible
      title={wt('p5.buy.sup_new_t')}
      onClose={() => onAnswer()}
      actions={[
        { label: wt('common.cancel'), onPress: () => onAnswer() },
        { label: wt('common.save'), primary: true, disabled: !answer, onPress: () => answer && onAnswer(answer) },
      ]}
    >
      <TrText style={WT.text}>{wt(similar.length ? 'p5.buy.sup_sim_q' : 'p5.buy.sup_new_q', { n: name })}</TrText>
      {similar.map((known, i) =>
        option(i, isOff(known.active) ? `${known.name} (${wt('p5.buy.sup_off')})` : known.name),
      )}
      {option('new', wt('p5.buy.sup_new_opt', { n: name }))}
    </Sheet>
  );
}
