import { T } from '@/shared/forms/team/sample';
import type { StepsReply } from '@/steel/stepRecords';
import { usualSteps } from '../../../../../standin/steel/sample/steps';
import { StepsForm } from '../StepsForm';

export const loaded: StepsReply = {
  project_type: 'steel',
  scope: 'full',
  steps: usualSteps().map((step, i) => ({ ...step, used: i % 4 ? 0 : 31 * i })),
  kg_weighted: true,
  can_write: true,
};

export default () => <StepsForm pid={7} T={T} loaded={loaded} />;
