import { fmtD } from '@/core/dates';
import { keysOf } from '@/core/keys';
import { dotted } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { ClaimForm, MaterialForm, WorkerForm } from './form';
import type { FormText } from './texts';

type Props = Pick<Draft<ClaimForm>, 'newer' | 'drop'> & { text: FormText };

const lineOf = (line: WorkerForm | MaterialForm) =>
  'qty' in line
    ? dotted(line.name, `${line.qty || 0} × ${line.price || 0} €`)
    : dotted(line.name, `${line.hrs || 0} × ${line.rate || 0} €`);

/** What a colleague has put into fields that the user has changed too. */
export function Newer({ newer, drop, text }: Props) {
  const { contractNo, claimNo, claimDate, description, claimType, endDate, timeFrom, timeTo } = newer;
  const { contractorName, contractorPosition, workers, materials } = newer;
  const texts: { [Name in keyof ClaimForm]?: readonly [label: string, value?: string] } = {
    contractNo: [text('contractNo'), contractNo],
    claimNo: [text('claimNo'), claimNo],
    claimDate: [text('date'), claimDate && fmtD(claimDate)],
    claimType: [text('type'), text(claimType === 'waitingTime' ? 'waiting' : 'extraWork')],
    endDate: [text('impact'), text(endDate ?? 'no')],
    timeFrom: [text('start'), timeFrom],
    timeTo: [text('end'), timeTo],
    description: [text('description'), description],
    workers: [text('labour'), workers?.map(lineOf).join('\n')],
    materials: [text('material'), materials?.map(lineOf).join('\n')],
    contractorName: [text('preparer'), contractorName],
    contractorPosition: [text('preparerPosition'), contractorPosition],
  };
  return keysOf(newer).map(name => {
    const [label, value] = texts[name] ?? [];
    return label && <NewerNote key={name} text={`${label}: ${value || '—'}`} onDrop={() => drop([name])} />;
  });
}
