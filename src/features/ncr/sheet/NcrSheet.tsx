import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { attempt } from '@/core/attempt';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { unsavedIn, useDraft } from '@/core/useDraft';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { openHref } from '@/shell/links/openHref';
import { Gate } from '@/ui/Gate';
import { FootCtx } from '../parts/useFoot';
import { partDraft } from '../parts/usePart';
import type { NcrListReply, NcrScope } from '../records';
import { stagesDraft } from '../repair/NcrStages';
import { openNcrReport } from '../report/ncrReport';
import { useNcr } from '../useNcr';
import { Body } from './Body';
import { type NcrForm, ncrForm } from './form';
import { titleOf, whereFrom } from './Head';
import { lifeCycle, type View } from './lifeCycle';
import { hasParts, isStep, mayEdit } from './rules';

type Props = {
  ncrKey: string;
  list: NcrListReply;
  scope: NcrScope;
  /** The step to begin with; anything else is ignored. */
  step?: string;
  /** Opens its report at once. */
  isPrinting?: boolean;
  /** For the list that shows the record too. */
  onChange(): unknown;
  /** Leaves for the page where its parts are checked. */
  onControl(key: string, pid: number): unknown;
  onClose(): void;
};

/** A non-conformance, from the finding to its end, over the register. */
export function NcrSheet({ ncrKey, list, scope, step: first, isPrinting, onChange, onControl, onClose }: Props) {
  const { query, actions } = useNcr(ncrKey, scope, onChange);
  const { data: record } = query;
  const [view, setView] = useState<View>({ tab: 'sum', step: isStep(first) ? first : '', panel: '' });
  const isInFront = useIsFocused();
  const [foot, setFoot] = useState<ReactNode>(null);
  const show = (change: Partial<View>) => setView(now => ({ ...now, ...change }));

  const question = record && { title: wt('ncr.d1_unsaved', { c: record.code, n: '' }) };
  // Until the record is there nothing can be typed.
  const draft = useDraft<NcrForm>(`ncr ${ncrKey}`, record ? ncrForm(record) : ({} as NcrForm), { question });
  const leave = useLeaveScreen(() => {
    if (!record) return [];
    const parts = record.multi?.parts ?? [];
    return [stagesDraft(record), ...parts.map(part => partDraft(record, part))].flatMap(([name, stored]) =>
      unsavedIn(name, stored),
    );
  });

  // A state was chosen for the record as it stood; once it has moved on, that choice would undo a colleague's.
  const hasMoved = draft.newer.status !== undefined;
  useEffect(() => {
    if (hasMoved) draft.drop(['status', 'void_reason']);
  }, [hasMoved]);

  const isPrintDue = useRef(isPrinting);
  useEffect(() => {
    if (!record || !isPrintDue.current) return;
    isPrintDue.current = false;
    attempt(openNcrReport(record, list));
  }, [record]);

  const step = view.step || (record && isStep(record.status) ? record.status : 'open');
  const life =
    record &&
    lifeCycle({ record, draft, actions, show, onControl: () => leave(() => onControl(ncrKey, record.project_id)) });
  // Parts and repair stages have a button of their own.
  const hasOwnButton =
    (step === 'verified' && record && hasParts(record)) || (step === 'open' && view.panel.startsWith('stages'));
  const canSave = record && mayEdit(record) && view.tab === 'sum' && !hasOwnButton;
  const buttons: SheetAction[] = [
    ...(record && !scope.area
      ? [{ label: 'PDF', icon: 'doc' as const, onPress: () => openNcrReport(record, list) }]
      : []),
    ...(canSave && life
      ? [{ label: wt('ncr.d1_save_code', { c: record.code }), primary: true, onPress: life.save }]
      : []),
  ];
  return (
    <Sheet
      // Not over the page that a link opens, but there again on the way back.
      visible={isInFront}
      title={record ? titleOf(record) : ncrKey}
      sub={record ? whereFrom(record) : ''}
      onClose={() => leave(onClose)}
      foot={foot}
      actions={buttons}
    >
      <Gate q={query}>
        {shown =>
          life && (
            <FootCtx value={setFoot}>
              <Body
                {...{ record: shown, list, draft, actions, life, view, show, step }}
                openLink={openHref}
                canEdit={mayEdit(shown)}
                isAreaView={!!scope.area}
              />
            </FootCtx>
          )
        }
      </Gate>
    </Sheet>
  );
}
