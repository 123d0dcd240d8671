import { WorkNcrForm } from '../forms/WorkNcrForm';
import { WorkPayForm } from '../forms/WorkPayForm';
import { WorkSheetForm } from '../forms/WorkSheetForm';
import { WorkShipForm } from '../forms/WorkShipForm';
import type { WorkForm } from './setting';

type Props = {
  pid: number;
  area: string;
  form: WorkForm;
  onClose: () => void;
  onDone: (message: string) => void;
};

export function Forms({ form, area, ...props }: Props) {
  switch (form.name) {
    case 'sheet':
      return <WorkSheetForm {...props} />;
    case 'pay':
      return <WorkPayForm {...props} />;
    case 'ncr':
      return <WorkNcrForm {...props} unit={form.unit} area={area} />;
    case 'ship':
      return <WorkShipForm {...props} keys={form.keys} piece={form.piece} />;
  }
}
