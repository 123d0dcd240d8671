import { useFocusEffect } from 'expo-router';
import { memo, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { session, setPid } from '@/core/session/session';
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

type Props = { route: { name: string; params?: object } };

/**
 * Stands above every screen. The project of the screen in front is the chosen one, also after going back. Kept as
 * it is while the user moves on: ten screens deep, ten of them would be drawn again at each step.
 */
export const AppHeader = memo(function AppHeader({ route: { name, params } }: Props) {
  const route = toRoute(name, params);
  const { me, pid } = useSession();
  const ctxPid = contextPid(route, pid);
  const { menu } = useMenu(ctxPid);
  const side = useSideData(ctxPid);
  const badge = useUnread() + useInbox().chats;
  const [isMenuOpen, setMenuOpen] = useState(false);
  const project = me?.projects.find(({ id }) => id === ctxPid);
  const insets = useSafeAreaInsets();
  useNotifySetup();

  const own = Number(route.params.pid);
  useFocusEffect(
    useCallback(() => {
      const { me, pid } = session.read();
      if (own !== pid && me?.projects.some(({ id }) => id === own)) setPid(own);
    }, [own]),
  );

  return (
    <View
      style={{ paddingTop: insets.top, paddingLeft: insets.left, paddingRight: insets.right, backgroundColor: C.pan }}
    >
      {!!side?.role_test?.bar && (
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
});

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 12, paddingVertical: 4, backgroundColor: C.wbg, borderBottomWidth: 1, borderColor: C.wln },
  barText: { fontFamily: F.sb, fontSize: 13, lineHeight: 18, color: C.wtx, textAlign: 'center' },
});
