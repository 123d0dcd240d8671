import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSession } from '@/core/session/useSession';
import { TrText } from '@/ui/TrText';
import { C, F } from '@/ui/theme';
import { useInbox } from '../nav/inbox';
import { useMenu } from '../nav/menus';
import { useNotifySetup } from '../nav/notifications';
import { contextPid, toRoute } from '../nav/route';
import { useSideData } from '../nav/side';
import { useUnread } from '../nav/unread';
import { SideMenu } from './SideMenu';
import { TopRow } from './TopRow';

/** Stands above every screen. Opening a screen of another project makes that project the chosen one. */
export function AppHeader({ route: { name, params } }: { route: { name: string; params?: object } }) {
  const route = toRoute(name, params);
  const { me, pid, setPid } = useSession();
  const ctxPid = contextPid(route, pid);
  const { menu } = useMenu(ctxPid);
  const side = useSideData(ctxPid);
  const badge = useUnread() + useInbox().chats;
  const [isMenuOpen, setMenuOpen] = useState(false);
  const project = me?.projects.find(({ id }) => id === ctxPid);
  useNotifySetup();

  const own = Number(route.params.pid);
  useEffect(() => {
    if (own && own !== pid && me?.projects.some(({ id }) => id === own)) setPid(own);
  }, [own]);

  return (
    <View style={{ paddingTop: useSafeAreaInsets().top, backgroundColor: C.pan }}>
      {side?.role_test && (
        <View style={styles.bar}>
          <TrText numberOfLines={1} style={styles.barText}>
            {side.role_test.bar}
          </TrText>
        </View>
      )}
      <TopRow
        badge={badge}
        project={project ? { ...project, home: menu?.project?.home } : null}
        onOpen={() => setMenuOpen(true)}
      />
      {isMenuOpen && <SideMenu route={route} ctxPid={ctxPid} onClose={() => setMenuOpen(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 12, paddingVertical: 4, backgroundColor: C.wbg, borderBottomWidth: 1, borderColor: C.wln },
  barText: { fontFamily: F.sb, fontSize: 13, lineHeight: 18, color: C.wtx, textAlign: 'center' },
});
