import { useIsFocused } from 'expo-router';
import { View } from 'react-native';
import { fmtD, fmtDT } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { openHref, openSite } from '@/shell/links/openHref';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { type InspectionsHost, inspectionPath } from '../host';
import type { Inspection } from '../records';
import { DefectTag } from './CardTags';
import { numberOf, placeOf, subjectOf } from './names';
import { ResultItem } from './ResultItem';
import { statusTone } from './rules';

/** What an inspection has found. */
export function ResultSheet({ host, inspection }: { host: InspectionsHost; inspection: Inspection }) {
  const { id, project_id, is_area, status, failure_type, field_report_id, photos } = inspection;
  const { instructions, result_note } = inspection;
  const isInFront = useIsFocused();
  const seesNcrs = useMayOpen()('/ncr.php');

  function follow(href: Parameters<typeof openHref>[0]) {
    host.closeSheet();
    openHref(href);
  }

  const openNcr = (key: string) => follow(`/ncr.php?pid=${project_id}&open=${encodeURIComponent(key)}`);

  return (
    <Sheet
      // Not over the document that it prints, but there again on the way back.
      visible={isInFront}
      title={dotted(numberOf(inspection), subjectOf(inspection))}
      sub={placeOf(inspection)}
      onClose={host.closeSheet}
      actions={[
        { label: 'PDF', icon: 'doc', primary: true, onPress: () => openSite(`/inspection_report.php?id=${id}`) },
      ]}
    >
      <Row>
        <Tag text={wt(`in.st.${status}`)} tone={statusTone(inspection, host.data.today)} />
        {status === 'failed' && !!failure_type && <TrText style={WT.text}>{wt(`in.ft.${failure_type}`)}</TrText>}
      </Row>
      <People inspection={inspection} />
      {!!field_report_id && (
        <Row>
          <TrText style={WT.note}>{wt('in.defect')}:</TrText>
          <DefectTag withName={false} inspection={inspection} />
        </Row>
      )}
      {seesNcrs && status === 'failed' && !is_area && (
        <Row>
          <Button
            iconRight
            icon="ext"
            title={wt('in.ncr_open')}
            onPress={() => openNcr(field_report_id ? `fr:${field_report_id}` : `insp:${id}`)}
          />
        </Row>
      )}
      {!!instructions && <FactLine label={wt('in.instructions')} value={instructions} />}
      {!!result_note && <FactLine label={wt('in.note')} value={result_note} />}
      <View>
        <TrText style={WT.h3}>{wt('in.checklist')}</TrText>
        {inspection.checklist.map((item, i) => (
          <ResultItem
            key={i}
            item={item}
            onNcr={seesNcrs ? openNcr : undefined}
            onHse={record => follow(`/hse.php?id=${record}`)}
          />
        ))}
      </View>
      <TrText style={WT.h3}>{wt('in.photo')}</TrText>
      {photos.length ? (
        <Thumbs
          photos={photos.map(file => ({ uri: photoUrl(inspectionPath(host, 'photo', `&id=${id}&f=${file}`)) }))}
        />
      ) : (
        <TrText style={WT.note}>{wt('in.no_photo')}</TrText>
      )}
    </Sheet>
  );
}

function People({ inspection }: { inspection: Inspection }) {
  const { assigned_by, assigned_to_name, created_at, done_by, done_at, late_note, responsible } = inspection;
  const inspected = dotted(done_by || assigned_to_name || '—', fmtDT(done_at));
  return (
    <View>
      <FactLine label={wt('in.assigned_by')} value={dotted(assigned_by || '—', fmtD(created_at))} />
      <FactLine label={wt('in.inspected_by')} value={late_note ? `${inspected}\n${late_note}` : inspected} />
      {!!responsible && <FactLine label={wt('in.resp')} value={responsible} />}
    </View>
  );
}
