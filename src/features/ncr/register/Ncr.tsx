import { useHere } from '@/shell/nav/route';
import type { NcrScope } from '../records';
import { CtlPage } from './CtlPage';
import { Register } from './Register';

const AREAS = ['shop', 'site', 'mine'] as const;

/** The non-conformances of a project or of all; of a project also what an area has to do, and the check of one's parts. */
export default function Ncr() {
  const { pid, params } = useHere();
  const area = (pid && AREAS.find(area => area === params.area)) || '';
  const scope: NcrScope = { pid, area };
  if (pid && params.ctl) return <CtlPage key={params.ctl} ncrKey={params.ctl} scope={scope} />;
  return <Register key={`${pid} ${area}`} scope={scope} params={params} />;
}
