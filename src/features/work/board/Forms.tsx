import { WorkNcrForm } from '../forms/WorkNcrForm';
import { CheckReport } from './check/CheckReport';
import type { BoardForm } from './host';
import { PartPick } from './PartPick';
import { DatesForm } from './people/DatesForm';
import { PeopleForm } from './people/PeopleForm';
import type { AwShownPart } from './rules';

type Props = {
  pid: number;
  parts: ReadonlyMap<string, AwShownPart>;
  look: (key: string) => Promise<AwShownPart | undefined>;
  form: BoardForm;
  onForm: (form: BoardForm) => void;
  onClose: () => void;
  onDone: (message: string) => unknown;
};

export function Forms({ parts, look, form, onForm, ...common }: Props) {
  switch (form.name) {
    case 'pick':
      return <PartPick parts={parts} onPick={part => onForm({ name: 'ncr', part, k: 1 })} onClose={common.onClose} />;
    case 'ncr':
      return <WorkNcrForm {...common} unit={form.part} piece={form.k} area="shop" />;
    case 'people':
    case 'dates': {
      const WorkForm = form.name === 'people' ? PeopleForm : DatesForm;
      const placeIn = (part?: AwShownPart) => {
        const piece = part?.rows.find(({ k }) => k === form.piece.k);
        return part && piece && { part, piece };
      };
      // As the last load has it: a colleague may have been there first.
      const { part, piece } = placeIn(parts.get(form.part.key)) ?? form;
      const lookAgain = () => look(form.part.key).then(placeIn);
      return <WorkForm {...common} part={part} piece={piece} group={form.group} look={lookAgain} />;
    }
    case 'check':
      return <CheckReport {...common} {...form.at} />;
  }
}
