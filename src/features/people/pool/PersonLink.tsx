import { Link } from '@/kit/Link';
import { W, WT } from '@/kit/tables';
import type { PoolHost } from './host';

type Props = { host: PoolHost; id: number; name: string };

/** Leads to somebody's page, where his certificates can be looked at. */
export const PersonLink = ({ host, id, name }: Props) => (
  <Link style={[WT.bodyB, { color: W.indT }]} onPress={() => host.show(id)}>
    {name}
  </Link>
);
