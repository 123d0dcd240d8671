import { type ComponentType, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import type { SheetAction } from '@/kit/Sheet';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { SetupPage } from '../base/SetupPage';
import { Certificates } from './Certificates';
import { Manpower } from './Manpower';
import { Portal } from './Portal';
import { Questions } from './Questions';
import type { ChecklistRecord, SheetStep } from './records';
import { loadChecklist, saveChecklist } from './requests';
import { areasOf, summaryOf } from './rules';
import type { StepSheet } from './stepSheet';

const SHEETS = new Map<string | undefined, ComponentType<StepSheet>>(
  Object.entries({ questions: Questions, certs: Certificates, manpower: Manpower, client: Portal }),
);

/** The steps of a project's setup that take a sheet each: certificates, people and the client's portal. */
export default function Checklist() {
  const { pid, params } = useHere();
  const step = (SHEETS.has(params.step) ? params.step : 'questions') as SheetStep;
  return <Step key={`${pid} ${step}`} pid={pid} step={step} />;
}

function Step({ pid, step }: { pid: number; step: SheetStep }) {
  const query = useData(() => loadChecklist(pid), [pid], { focus: true, offline: `checklist|${pid}` });
  const [isOpen, openSheet, closeSheet] = usePageSheet(`setup ${step} ${pid}`);
  const [isSaved, setSaved] = useState(false);
  const leave = useLeaveScreen();
  const OpenSheet = SHEETS.get(step) ?? Questions;

  async function skip() {
    await query.change(() => saveChecklist(pid, 'mark', { key: step, done: true }), 'reply');
    setSaved(true);
  }

  function close(isTold = false) {
    closeSheet();
    if (isTold) setSaved(true);
  }

  function open() {
    setSaved(false);
    openSheet({});
  }

  return (
    <SetupPage pid={pid} step={step} q={query} texts={['setup.', 'team.', 'people.']}>
      {record => {
        const entry = record.steps.find(({ key, mode }) => key === step && mode === 'dlg');
        if (!entry) {
          return (
            <Panel>
              <TrText style={WT.note}>{wt('kur.not_set')}</TrText>
            </Panel>
          );
        }
        const maySkip = record.can_write && !entry.required && !entry.done;
        const skipInSheet: SheetAction = {
          label: wt('setup.skip'),
          kind: 'ghost',
          onPress: () => leave(() => skip().then(() => close())),
        };
        const summary = summaryOf(step, record);
        return (
          <>
            <Panel bodyStyle={styles.panel}>
              {entry.done && <Tag tone="done" text={wt('kur.done')} />}
              <TrText style={WT.text}>{wt(`setup.w.${step}`)}</TrText>
              <TrText style={summary ? WT.bodyB : WT.note}>{summary || wt('kur.not_set')}</TrText>
              {isSaved && (
                <TrText role="status" aria-live="polite" style={[WT.text, styles.saved]}>
                  {wt('setup.saved')}
                </TrText>
              )}
              <Row>
                <Button kind="pri" title={wt('kur.open')} onPress={open} />
                {maySkip && <Button title={wt('setup.skip')} onPress={skip} />}
              </Row>
              {!mayEdit(step, record) && <TrText style={WT.cap}>{wt('setup.readonly')}</TrText>}
            </Panel>
            {isOpen && (
              <OpenSheet
                pid={pid}
                record={record}
                query={query}
                skip={maySkip ? [skipInSheet] : []}
                onClose={() => leave(() => close())}
                onSaved={close}
              />
            )}
          </>
        );
      }}
    </SetupPage>
  );
}

/** Who runs the workshop or the site plans its people, though he may not change the setup. */
const mayEdit = (step: SheetStep, record: ChecklistRecord) =>
  record.can_write || (step === 'manpower' && areasOf(record).some(area => record.can_plan[area]));

const styles = StyleSheet.create({ panel: { gap: 10 }, saved: { color: W.ok } });
