import { useState } from 'react';
import { today } from '@/core/dates';
import { T } from '@/shared/forms/team/sample';
import { clientLinks } from '../../../../../standin/steel/sample/portal';
import { ClientAccess, type PortalRecord } from '../ClientAccess';

export const record: PortalRecord = {
  client_links: clientLinks(today()),
  client_cfg: { pm: { name: 'Markus Brandstätter', phone: '+49 941 555 0117', mail: 'm.brandstaetter@tavik.example' } },
  can_write: true,
};

export default function Access() {
  const [S, setS] = useState(record);
  return <ClientAccess S={S} setS={setS} pid={7} T={T} refresh={() => {}} />;
}
