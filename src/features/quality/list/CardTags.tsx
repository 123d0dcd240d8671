import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Link } from '@/kit/Link';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { useIsRecorded } from '../field/useUnsent';
import { counts } from '../model/items';
import type { Inspection } from '../records';
import { statusTone } from './rules';

type Props = { inspection: Inspection; today: string; isManaged: boolean };

/** Where an inspection stands, and what came of it. */
export function CardTags({ inspection, today, isManaged }: Props) {
  const { id, status, field_report_id, hse_incident_id } = inspection;
  const isRecorded = useIsRecorded(id) && status === 'open';
  const outcome = outcomeOf(inspection, isManaged);
  return (
    <Row>
      <Tag
        text={isRecorded ? t('Sonuç sıraya alındı') : wt(`in.st.${status}`)}
        tone={isRecorded ? 'soon' : statusTone(inspection, today)}
      />
      {!!outcome && <TrText style={[WT.note, { flexShrink: 1 }]}>{outcome}</TrText>}
      {isManaged && !!field_report_id && <DefectTag inspection={inspection} />}
      {!!hse_incident_id && <Link onPress={() => openHref(`/hse.php?id=${hse_incident_id}`)}>{wt('in.hse_rec')}</Link>}
    </Row>
  );
}

/** Whether what was found has been mended. */
export function DefectTag({
  inspection: { defect_status },
  withName = true,
}: {
  inspection: Inspection;
  withName?: boolean;
}) {
  const isMended = defect_status === 'done';
  const state = wt(isMended ? 'in.defect_done' : 'in.defect_open');
  return <Tag text={withName ? `${wt('in.defect')} ${state}` : state} tone={isMended ? 'done' : 'late'} />;
}

function outcomeOf({ status, is_area, checklist, ...outcome }: Inspection, isManaged: boolean): string {
  const { failure_type, responsible, done_by } = outcome;
  if (status !== 'passed' && status !== 'failed') return '';
  const by = isManaged && status === 'passed' && done_by;
  if (!is_area)
    return dotted(
      status === 'failed' && failure_type && wt(`in.ft.${failure_type}`),
      isManaged && status === 'failed' && responsible,
      by,
    );
  const { ok, nok } = counts(checklist);
  const ncrs = checklist.filter(({ ncr }) => ncr).length;
  return dotted(by, `${wt('in.ok')} ${ok}`, `${wt('in.nok')} ${nok}`, ncrs > 0 && wt('in.n_ncr', { n: ncrs }));
}
