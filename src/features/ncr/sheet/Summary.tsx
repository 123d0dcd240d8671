import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { WT } from '@/kit/tables';
import type { SiteHref } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';
import type { NcrStep } from '../model/tables';
import { NcrControl } from '../parts/NcrControl';
import { Closing } from './Closing';
import { Finding } from './Finding';
import type { StepProps } from './form';
import type { LifeCycle, View } from './lifeCycle';
import { Origin } from './Origin';
import { Proof } from './Proof';
import { Repair } from './Repair';
import { RepairPlan } from './RepairPlan';
import { hasParts, mayManage, placeOf } from './rules';
import { Settings } from './Settings';

export type SummaryProps = StepProps & {
  step: NcrStep;
  view: View;
  life: LifeCycle;
  show(change: Partial<View>): void;
  openLink(href: SiteHref): unknown;
};

/** One step of a record's life: what belongs to it, and the way there. */
export function Summary({ step, view, life, show, openLink, ...form }: SummaryProps) {
  const { record, canEdit } = form;
  const isControl = step === 'verified' && hasParts(record);
  const isAhead = record.status !== 'void' && placeOf(step) > placeOf(record.status);
  const isBack = placeOf(step) < placeOf(record.status);
  // Whoever repairs it doesn't say himself that it is repaired.
  const mayGo = canEdit && step !== record.status && (isBack || step === 'in_fix' || mayManage(record));
  return (
    <>
      <TrText accessibilityRole="header" style={WT.h2}>
        {dotted(wt(`ncr.fl.${step}`), isAhead && wt(isControl ? 'ncr.ck_early' : 'ncr.fl_later'))}
      </TrText>
      {isAhead && !isControl && <TrText style={WT.note}>{wt(`ncr.fl.${step}_todo`)}</TrText>}
      {step === 'open' && (
        <>
          <Finding {...form} />
          <RepairPlan
            record={record}
            actions={form.actions}
            panel={view.panel}
            onPanel={panel => show({ panel })}
            onPlanned={() => life.moveTo('in_fix')}
          />
          <Origin record={record} openLink={openLink} />
        </>
      )}
      {step === 'in_fix' && <Repair {...form} onParts={() => show({ tab: 'parts' })} onSaveFix={life.saveFix} />}
      {step === 'verified' && (isControl ? <NcrControl {...form} /> : <Proof {...form} />)}
      {step === 'closed' && <Closing {...form} />}
      {mayGo && (
        <Button
          title={wt(isBack ? 'ncr.go_back' : 'ncr.go_fwd', { s: wt(`ncr.fl.${step}`) })}
          onPress={() => life.goTo(step)}
        />
      )}
      {canEdit ? <Settings record={record} draft={form.draft} actions={form.actions} /> : <ReadOnlyNote />}
    </>
  );
}
