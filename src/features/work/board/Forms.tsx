import { WorkNcrForm } from '../forms/WorkNcrForm';
import { CheckReport } from './check/CheckReport';
import type { BoardForm } from './context';
import { PartPick } from './PartPick';
import { DatesForm } from './people/DatesForm';
import { PeopleForm } from './people/PeopleForm';
import type { AwShownPart } from './rules';

type Props = {
  pid: number;
  parts: ReadonlyMap<string, AwShownPart>;
  form: BoardForm;
  onForm: (form: BoardForm) => void;
  onClose: () => void;
  onDone: (message: string) => unknown;
};

export function Forms({ parts, form, onForm, ...common }: Props) {
  switch (form.name) {
    case 'pick':
      return <PartPick parts={parts} onPick={part => onForm({ name: 'ncr', part, k: 1 })} onClose={common.onClose} />;
    case 'ncr':
      return <WorkNcrForm {...common} unit={form.part} piece={form.k} area="shop" />;
    case 'people':
      return <PeopleForm {...common} {...form} />;
    case 'dates':
      return <DatesForm {...common} {...form} />;
    case 'check':
      return <CheckReport {...common} {...form.at} />;
  }
}
