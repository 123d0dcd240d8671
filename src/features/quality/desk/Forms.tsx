import { CheckReport } from '@/features/work/board/check/CheckReport';
import type { AwCheckAt } from '@/features/work/board/host';
import { PartPick } from '@/features/work/board/PartPick';
import type { AwPart } from '@/features/work/board/records';
import { WorkNcrForm } from '@/features/work/forms/WorkNcrForm';
import type { DueFilter } from './rules';

type CheckForm = {
  name: 'check';
  at: AwCheckAt;
  /** Of the due checks that it was chosen from: once it is saved, the next of them can follow. */
  filter?: DueFilter;
  turn: number;
};

/** What opens over the desk. */
export type DeskForm =
  | CheckForm
  /** Chooses the part of a non-conformance. */
  | { name: 'pick'; parts: ReadonlyMap<string, AwPart> }
  | { name: 'ncr'; part: AwPart };

type Props = {
  pid: number;
  form: DeskForm;
  /** Where non-conformances are found, until the user says otherwise. */
  area: 'shop' | 'site';
  onForm: (form: DeskForm) => void;
  onClose: () => void;
  onDone: (message: string) => Promise<void>;
  onNext: (done: CheckForm, filter: DueFilter) => void;
};

export function Forms({ form, area, onForm, onNext, ...common }: Props) {
  switch (form.name) {
    case 'pick':
      return <PartPick parts={form.parts} onPick={part => onForm({ name: 'ncr', part })} onClose={common.onClose} />;
    case 'ncr':
      return <WorkNcrForm {...common} unit={form.part} area={area} />;
    case 'check': {
      const { at, filter } = form;
      return <CheckReport {...common} {...at} onNext={filter && (() => onNext(form, filter))} />;
    }
  }
}
