import { Link } from '@/kit/Link';
import { W, WT } from '@/kit/tables';
import type { Desk } from './desk';

type Props = { desk: Desk; id: number; name: string };

/** Leads to somebody's page, where his certificates can be looked at. */
export const PersonLink = ({ desk, id, name }: Props) => (
  <Link style={[WT.bodyB, { color: W.indT }]} onPress={() => desk.show(id)}>
    {name}
  </Link>
);
