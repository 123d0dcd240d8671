import { StyleSheet, View } from 'react-native';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { Loading } from '@/ui/Loading';
import { TrText } from '@/ui/TrText';
import { openHref } from '../links/openHref';
import { screenHidden } from '../nav/gates';
import { useRoute } from '../nav/route';
import { useNeededSide, useSideRecord } from '../nav/side';
import { useGoTo } from '../nav/useGoTo';
import { LoadFailed } from './LoadFailed';

/** Stands in the place of a screen that the user may not open, with the way out. */
export function NoAccess({ pid = 0, role }: { pid?: number; role?: string }) {
  useWebDict('perm.', 'sh.');
  const { me } = useSession();
  const side = useSideRecord();
  const goTo = useGoTo();
  const mayOpenProject = pid !== 0 && !screenHidden('project', { pid: String(pid) }, role ?? me?.user.role ?? '', side);
  return (
    <View role="alert" style={styles.panel}>
      <TrText style={WT.h2}>{wt('perm.na_title') || ' '}</TrText>
      <TrText style={WT.body}>{wt('perm.na_body')}</TrText>
      {mayOpenProject ? (
        <Button title={wt('sh.g_overview')} onPress={() => openHref(`/project_overview.php?pid=${pid}`)} />
      ) : (
        <Button title={wt('sh.home') || t('Giriş (menü)')} onPress={() => goTo('/')} />
      )}
    </View>
  );
}

/** Every screen asks this before it draws its content. */
export function useRoleGate() {
  const { name, params } = useRoute();
  const role = useSession().me?.user.role ?? '';
  const side = useSideRecord();
  return screenHidden(name, params, role, side) ? <Closed pid={Number(params.pid) || 0} role={role} /> : null;
}

/** An administrator may have opened the page to this user alone, which only his menu tells. */
function Closed({ pid, role }: { pid: number; role: string }) {
  const menu = useNeededSide(pid);
  if (menu.isThere) return <NoAccess pid={pid} role={role} />;
  return menu.err ? <LoadFailed err={menu.err} onRetry={menu.load} /> : <Loading />;
}

const styles = StyleSheet.create({
  panel: {
    gap: 10,
    alignItems: 'flex-start',
    margin: 12,
    padding: 16,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
});
