import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { CertChip } from '../team/CertChip';

const STATES = ['ok', 'soon', 'expired', undefined];

export default () => (
  <Panel title="CertChip">
    <Row>
      {STATES.map(state => (
        <CertChip key={state ?? ''} name={state ?? 'Kranführer'} c={{ cert_code: '', state, verified_at: 'x' }} />
      ))}
      {STATES.map(state => (
        <CertChip key={state ?? ''} name={`${state ?? 'Kranführer'}?`} c={{ cert_code: '', state, file_id: 1 }} />
      ))}
      <CertChip miss name="Hubarbeitsbühne" />
      <CertChip name="EN ISO 9606-1 · 135 (MAG) · Kehlnaht, alle Positionen" c={{ cert_code: '', state: 'soon' }} />
    </Row>
  </Panel>
);
