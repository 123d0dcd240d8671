import { useEffect, useMemo, useRef, useState } from 'react';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { say } from '@/core/dialogs';
import { useLeaveGuard } from '@/core/leaving';
import { lowerTr, sortNatural } from '@/core/order';
import { api } from '@/core/server/client';
import { dotted, lang, t } from '@/core/texts';
import { readParts } from '@/features/daily/day/records';
import { Chips } from '@/kit/Chips';
import { NoteBox } from '@/kit/notices';
import { PartPicker } from '@/kit/PartPicker';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { dropBase } from '@/steel/base';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { type Dates, type Phase, PLAN_PHASES, type PlanPart, planParts, plansIn, warningsOf } from './bulk';
import type { LookaheadData } from './records';
import { savePlans } from './savePlans';

type Props = {
  pid: number;
  data: LookaheadData;
  /** Those that the user may plan, at least one. */
  phases: Phase[];
  look: () => Promise<LookaheadData>;
  onClose: () => void;
};

const MOST_FAILURES = 8;

const span = ({ start, end }: Dates) => `${fmtD(start) || '…'} – ${fmtD(end) || '…'}`;

/** One plan for a whole stage, or for chosen parts. */
export function BulkPlan({ pid, data, phases, look, onClose }: Props) {
  const load = () => api(`/api/daily.php?a=parts&pid=${pid}&area=shop`).then(reply => planParts(readParts(reply)));
  const query = useData(load, [pid]);
  const [phase, setPhase] = useState(phases[0] ?? 'mont');
  const [typed, setTyped] = useState<Dates>({ start: '', end: '' });
  const [stage, setStage] = useState('');
  const [selected, setSelected] = useState<ReadonlySet<string>>(new Set());
  const [progress, setProgress] = useState('');
  // The plans that the rows show: what is loaded behind the sheet doesn't change them.
  const [shown, setShown] = useState(data);
  const plans = useMemo(() => plansIn(shown), [shown]);

  const all = query.data;
  const stages = useMemo(() => sortNatural([...new Set(all?.map(part => part.stage))].filter(Boolean), s => s), [all]);
  const offered = useMemo(() => all?.filter(part => !stage || part.stage === stage) ?? [], [all, stage]);

  const leave = useLeaveGuard(selected.size > 0 || !!(typed.start || typed.end));
  const isOpen = useRef(true);
  useEffect(
    () => () => {
      isOpen.current = false;
    },
    [],
  );

  async function lookHere() {
    const now = await look();
    setShown(now);
    return now;
  }

  async function save() {
    const parts = all?.filter(({ key }) => selected.has(key)) ?? [];
    const goesOn = (next: string) => {
      setProgress(next);
      return isOpen.current;
    };
    const done = await savePlans({ pid, parts, phase, typed, shown, look: lookHere, goesOn }).finally(() =>
      setProgress(''),
    );
    if (!done) return;
    const { left, failures } = done;
    setSelected(left);
    if (!left.size) onClose();
    const label = t(PLAN_PHASES[phase].label);
    const what = lang() === 'tr' ? lowerTr(label) : label;
    const [a, b] = [fmtD(typed.start) || '…', fmtD(typed.end) || '…'];
    const lines = [t('{n} parçaya {what} girildi: {a} – {b}', { n: parts.length - left.size, what, a, b })];
    if (failures.length) lines.push(t('Kaydedilemedi:'), ...failures.slice(0, MOST_FAILURES));
    say(left.size ? t('Plan kısmen kaydedildi') : t('Plan kaydedildi'), lines.join('\n'));
    dropBase(pid);
    lookHere().catch(() => {});
  }

  function subOf(part: PlanPart) {
    const now = plans(part, phase);
    return dotted(part.descr, (now.start || now.end) && `${t('şimdi')} ${span(now)}`);
  }

  function warningOf(part: PlanPart) {
    const warning = selected.has(part.key) && warningsOf(plans, part, phase, typed);
    return (
      warning && (
        <TrText numberOfLines={2} style={[WT.note, { color: W.red }]}>
          {warning}
        </TrText>
      )
    );
  }

  const saveLabel = progress
    ? t('Kaydediliyor {p}', { p: progress })
    : t('{n} parçaya planı kaydet', { n: selected.size });
  const [only, ...others] = phases;
  return (
    <Sheet
      visible
      title={t('Toplu plan')}
      sub={t('Bir aşamanın ya da seçtiğiniz parçaların planını tek seferde girin')}
      onClose={() => leave(onClose)}
      actions={[
        { label: t('Kapat'), kind: 'ghost', onPress: () => leave(onClose) },
        { label: saveLabel, primary: true, onPress: save },
      ]}
    >
      {others.length ? (
        <SegTabs
          full
          value={phase}
          options={phases.map(each => [each, t(PLAN_PHASES[each].label)])}
          onChange={setPhase}
        />
      ) : (
        only && <TrText style={WT.bodyB}>{t(PLAN_PHASES[only].label)}</TrText>
      )}
      <Row>
        <DateField
          clear
          label={t('Başlangıç')}
          {...EVER}
          value={typed.start}
          onChange={start => setTyped({ ...typed, start })}
          style={half}
        />
        <DateField
          clear
          label={t('Bitiş')}
          {...EVER}
          value={typed.end}
          min={typed.start || EVER.min}
          start={typed.start}
          onChange={end => setTyped({ ...typed, end })}
          style={half}
        />
      </Row>
      <NoteBox>{t('Boş bırakılan tarih parçada olduğu gibi kalır. Uyarılar kaydı durdurmaz.')}</NoteBox>
      <Gate q={query}>
        {() => (
          <>
            {stages.length > 1 && (
              <Chips
                dashed
                value={stage}
                items={[['', t('Tümü')], ...stages.map(s => [s, t('Aşama {s}', { s })] as const)]}
                onChange={setStage}
              />
            )}
            <PartPicker
              parts={offered}
              total={all?.length}
              part={{
                idOf: ({ key }) => key,
                nameOf: ({ label }) => label || '—',
                subOf,
                textOf: ({ descr }) => descr ?? '',
                more: warningOf,
              }}
              value={selected}
              onChange={setSelected}
              keepsHidden
              disabled={!!progress}
              placeholder={t('Parça ara…')}
            />
          </>
        )}
      </Gate>
    </Sheet>
  );
}
