import { useData } from '@/core/data/useData';
import type { MeRecord } from '@/core/session/records';
import { useSession } from '@/core/session/useSession';
import { useRoute } from '@/shell/nav/route';
import { Gate } from '@/ui/Gate';
import { Screen } from '@/ui/Screen';
import { AuditPage } from './AuditPage';
import { loadLists } from './lists';

/** Where a user audits a place on his own account. It opens and saves without a connection too. */
export default function Audit() {
  const { me } = useSession();
  return me && <Lists me={me} />;
}

function Lists({ me }: { me: MeRecord }) {
  const pid = Number(useRoute().params.pid) || 0;
  const query = useData(() => loadLists(me), [me.user.id]);
  if (query.data) return <AuditPage lists={query.data} pid={pid} />;
  return (
    <Screen>
      <Gate q={query}>{() => null}</Gate>
    </Screen>
  );
}
