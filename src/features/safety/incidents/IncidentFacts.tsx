import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Fact, FactList } from '@/kit/Fact';
import { Link } from '@/kit/Link';
import { AlertBox, NoteBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import type { SiteHref } from '@/shell/nav/records';
import type { HseIncident } from '../records';
import { placeText } from '../rules';
import { sourceText } from './IncidentRow';
import { IncidentTags } from './IncidentTags';

type Props = {
  incident: HseIncident;
  /** Opens a page of the platform. */
  onGo: (href: SiteHref) => void;
};

export function IncidentFacts({ incident, onGo }: Props) {
  const { kind, person_name, person_company, warned, lost_days, lti, witnesses, status } = incident;
  const { created_by, created_at, late_note, updated_by, updated_at, closed_by, closed_at, closed_note } = incident;
  const { description, injury, immediate_measures, root_cause } = incident;
  const lines = (...texts: (string | false | null | undefined)[]) => texts.filter(Boolean).join('\n');
  const updated = !!updated_by && `${wt('hse.updated')}: ${dotted(updated_by, fmtD(updated_at))}`;
  const texts: [key: string, text?: string | null][] = [
    ['description', description],
    ['injury', injury],
    ['measures', immediate_measures],
    ['root', root_cause],
  ];
  return (
    <>
      <Row>
        <IncidentTags incident={incident} />
      </Row>
      <Insurer incident={incident} />
      <FactList>
        {texts.map(([key, text]) => !!text && <Fact key={key} label={wt(`hse.${key}`)} value={text} />)}
        <Fact half label={wt('hse.person')} value={dotted(person_name, !!person_name && person_company)} />
        <Fact half label={wt('hse.location')} value={placeText(incident)} />
        {kind === 'accident' && (
          <Fact half label={wt('hse.lost_days')} value={shortNumber(lost_days ?? 0)} isBad={!!lti} />
        )}
        {kind === 'unsafe_act' && warned != null && (
          <Fact half label={wt('hse.warned')} value={wt(warned ? 'hse.yes' : 'hse.no')} />
        )}
        {!!witnesses && <Fact half label={wt('hse.witnesses')} value={witnesses} />}
        <Source incident={incident} onGo={onGo} />
        <Fact
          half
          label={wt('hse.created')}
          value={lines(dotted(created_by || '—', fmtD(created_at)), late_note, updated)}
        />
        {status === 'closed' && (
          <Fact
            half
            label={wt('hse.st.closed')}
            value={lines(wt('hse.closed_by', { n: closed_by, d: fmtD(closed_at) }), closed_note)}
          />
        )}
      </FactList>
    </>
  );
}

/** Longer absences are reported to the accident insurer. */
function Insurer({ incident: { bg_required, bg_reported_on } }: { incident: HseIncident }) {
  if (!bg_required) return null;
  return bg_reported_on ? (
    <NoteBox>{`${wt('hse.bg')}: ${wt('hse.bg_done', { d: fmtD(bg_reported_on) })}\n${wt('hse.bg_hint')}`}</NoteBox>
  ) : (
    <AlertBox title={`${wt('hse.bg')}:`}>{`${wt('hse.bg_missing')}\n${wt('hse.bg_hint')}`}</AlertBox>
  );
}

function Source({ incident, onGo }: Props) {
  const { inspection_id, inspection } = incident;
  const text = sourceText(incident) || wt('hse.src_manual');
  if (!inspection_id) return <Fact half label={wt('hse.source')} value={text} />;
  return (
    <Fact half label={wt('hse.source')}>
      <Link onPress={() => onGo(`/inspection_report.php?id=${inspection_id}`)}>{dotted(text, inspection?.label)}</Link>
    </Fact>
  );
}
