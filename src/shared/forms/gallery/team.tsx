import { useEffect } from 'react';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { useInlineAsk } from '@/kit/useInlineAsk';
import { CertChip } from '../team/CertChip';
import { T } from '../team/sample';

const STATES = ['ok', 'soon', 'expired', undefined];

export default function Team() {
  const [question, ask] = useInlineAsk();
  useEffect(() => {
    ask(T('people.cert_del_q'), 'EN ISO 9606-1 · 135 (MAG), gültig bis 11.03.2032', T('common.delete'));
  }, []);
  return (
    <>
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
      {question}
    </>
  );
}
