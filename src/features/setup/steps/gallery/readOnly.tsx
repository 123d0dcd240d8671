import { T } from '@/shared/forms/team/sample';
import { StepsForm } from '../StepsForm';
import { loaded } from './editor';

const inShop = loaded.steps.filter(step => step.phase !== 'saha');

export default () => (
  <StepsForm pid={7} T={T} loaded={{ ...loaded, scope: 'shop', steps: inShop, kg_weighted: false, can_write: false }} />
);
