import { T } from '@/shared/forms/team/sample';
import { ClientAccess } from '../ClientAccess';
import { record } from './access';

const S = {
  ...record,
  client_links: record.client_links?.filter(({ state }) => state !== 'active'),
  client_cfg: {
    ...record.client_cfg,
    note: 'Die Montage der Achsen 9 bis 12 beginnt zwei Wochen später als geplant. Die Abnahme bleibt am 14. Juni.',
    end: '2030-09-30',
    contact_name: 'Maximilian Freiherr von Wallenstein',
  },
  can_write: false,
};

export default () => <ClientAccess S={S} setS={() => {}} pid={7} T={T} refresh={() => {}} />;
