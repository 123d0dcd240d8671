import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { ClientAccess } from '../portal/ClientAccess';
import type { StepSheet } from './stepSheet';

/** How the client follows the project. */
export const Portal = ({ pid, record, query, skip, onClose }: StepSheet) => (
  <Sheet
    visible
    title={wt('setup.s.client')}
    onClose={onClose}
    actions={[...skip, { label: wt('common.close'), onPress: onClose }]}
  >
    <ClientAccess pid={pid} record={record} query={query} />
  </Sheet>
);
