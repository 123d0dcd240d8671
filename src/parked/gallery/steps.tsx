import { lang, type Params } from '@/core/texts';
import type { StepsReply } from '@/steel/stepRecords';
import { usualSteps } from '../../../standin/steel/sample/steps';
import { common } from '../../../standin/texts/common';
import { steps } from '../../../standin/texts/steps';
import { StepsForm } from '../steps/StepsForm';

/** The server's texts without a server. */
function T(key: string, params: Params = {}) {
  const [tr, de, en] = { ...common, ...steps }[key] ?? [key, key, key];
  return { tr, de, en }[lang()].replace(/\{(\w+)\}/g, (_, name) => String(params[name]));
}

const reply: StepsReply = {
  project_type: 'steel',
  scope: 'full',
  steps: usualSteps().map((step, i) => ({ ...step, used: i % 4 ? 0 : 31 * i })),
  kg_weighted: true,
  can_write: true,
};

const inShop = reply.steps.filter(step => step.phase !== 'saha');
const readOnly = { ...reply, scope: 'shop', steps: inShop, kg_weighted: false, can_write: false } as const;

const still = {} as Parameters<typeof StepsForm>[0]['query'];

export default () => (
  <>
    <StepsForm pid={7} T={T} query={still} reply={reply} />
    <StepsForm pid={3} T={T} query={still} reply={readOnly} />
  </>
);
