import { fmtD } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { useRoute } from '@/shell/nav/route';
import { Band } from '@/ui/Band';
import { Gate } from '@/ui/Gate';
import { Pill } from '@/ui/Pill';
import { Screen } from '@/ui/Screen';
import { latestDay } from '../../model/when';
import type { Inspection } from '../../records';
import { statusText } from './DoneCard';
import { Opened } from './Opened';
import { type OpenedInspection, useInspection } from './useInspection';

/** Where an inspector carries out one inspection, with or without a connection. */
export default function Inspect() {
  const id = Number(useRoute().params.id);
  const query = useInspection(id);
  return (
    <Screen band={query.data && <Head {...query.data} />}>
      <Gate q={query}>{opened => <Opened key={id} {...opened} query={query} />}</Gate>
    </Screen>
  );
}

function Head({ inspection, today }: OpenedInspection) {
  const { seq, type_label, area_label, target_label, location, pnum, pname, due_on } = inspection;
  const { assigned_by, assigned_to_name } = inspection;
  return (
    <Band
      kicker={dotted(`D-${seq}`, type_label, area_label)}
      title={target_label || location || undefined}
      sub={dotted(
        pnum || pname || t('Proje dışı'),
        assigned_by && assigned_by !== assigned_to_name && t('atayan {name}', { name: assigned_by }),
        due_on && t('son {date}', { date: fmtD(due_on) }),
      )}
      right={<StatusPill inspection={inspection} today={today} />}
    />
  );
}

function StatusPill({ inspection: { status, due_on }, today }: { inspection: Inspection; today: string }) {
  if (status !== 'open') return <Pill text={statusText(status)} tone={TONES[status]} />;
  return due_on && due_on < latestDay(today) ? <Pill text={t('gecikti')} tone="late" /> : null;
}

const TONES = { passed: 'ok', failed: 'red', cancelled: 'mut', na: 'mut' } as const;
