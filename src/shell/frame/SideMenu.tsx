import { useMemo, useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { Err } from '@/ui/Err';
import { KeyboardSafe } from '@/ui/keyboard';
import { C, MENU } from '@/ui/theme';
import { menuIndex, searchMenu } from '../nav/menuSearch';
import type { SideProject } from '../nav/records';
import type { Route } from '../nav/route';
import { useNeededSide, useSide } from '../nav/side';
import { Logo } from './Logo';
import { MainMenu } from './MainMenu';
import { MenuFoot } from './MenuFoot';
import { MenuResults, MenuSearchField } from './MenuSearch';
import { MenuUser } from './MenuUser';
import { ProjectMenu } from './ProjectMenu';
import { RoleTest } from './RoleTest';
import { useMenuLinks } from './useMenuLinks';

type Props = { route: Route; ctxPid: number; onClose: () => void };

/** The drawer with the way to every page. It is mounted only while it is open, and always opens afresh. */
export function SideMenu({ route, ctxPid, onClose }: Props) {
  const { me } = useSession();
  const side = useSide(ctxPid);
  const { err, load } = useNeededSide(ctxPid);
  const links = useMenuLinks(onClose);
  const { open, goTo } = links;
  const [isProjectView, setProjectView] = useState(ctxPid !== 0);
  const [typed, setTyped] = useState('');
  const [isTyping, setTyping] = useState(false);
  const insets = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();

  // Until the record is there, the user's projects are known by name.
  const projects: SideProject[] =
    side?.projects ??
    (me?.projects ?? []).map(({ id, number, name }) => ({ id, number: number || `#${id}`, name, home: '', chat: 0 }));
  const project = isProjectView && !err ? projects.find(({ id }) => id === ctxPid) : undefined;
  const isSearching = typed.trim() !== '';
  const index = useMemo(
    () => (isSearching ? menuIndex(projects, ctxPid, side, project) : []),
    [isSearching, side, ctxPid, project?.id],
  );
  const results = searchMenu(index, typed);

  // Above a keyboard, or on a phone held across, hardly a row would fit between a fixed head and foot.
  const isLow = isTyping || height < 520;
  const user = <MenuUser role={side?.role} onSettings={() => goTo('/account')} />;
  const foot = <MenuFoot isAccount={route.name === 'account'} onAccount={() => goTo('/account')} onClose={onClose} />;

  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent animationType="fade" onRequestClose={onClose}>
      <View style={styles.layer}>
        <View
          style={[
            styles.drawer,
            {
              width: Math.min(0.86 * width, 300) + insets.left,
              paddingTop: insets.top,
              paddingLeft: insets.left,
              paddingBottom: insets.bottom,
            },
          ]}
        >
          <KeyboardSafe onInset={inset => setTyping(inset > 0)}>
            <View style={styles.top}>
              <Pressable role="link" aria-label={t('Giriş (menü)')} hitSlop={8} onPress={() => goTo('/')}>
                <Logo />
              </Pressable>
              <Pressable role="button" aria-label={t('Menüyü kapat')} onPress={onClose} style={styles.close}>
                <MIcon name="x" color={MENU.txt} />
              </Pressable>
            </View>
            {!isLow && user}
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={isLow && styles.low}>
              {isLow && user}
              {side?.role_test && <RoleTest test={side.role_test} onClose={onClose} />}
              <View style={styles.body}>
                <MenuSearchField
                  value={typed}
                  onChange={setTyped}
                  isProject={Boolean(project)}
                  onSubmit={() => {
                    const [first] = results ?? [];
                    if (first) open(first.href, first.label, first.context);
                  }}
                />
                <Err text={err} onRetry={load} />
                {results ? (
                  <MenuResults results={results} open={open} />
                ) : project ? (
                  <ProjectMenu {...{ side, project, route, open }} onMain={() => setProjectView(false)} />
                ) : (
                  <MainMenu {...{ side, projects, route, ctxPid, links }} onOpenProject={() => setProjectView(true)} />
                )}
              </View>
              {isLow && foot}
            </ScrollView>
            {!isLow && foot}
          </KeyboardSafe>
        </View>
        <Pressable aria-label={t('Menüyü kapat')} tabIndex={-1} onPress={onClose} style={styles.scrim} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, flexDirection: 'row' },
  drawer: { backgroundColor: MENU.bg },
  scrim: { flex: 1, backgroundColor: C.scrim },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 8,
    paddingLeft: 14,
    borderBottomWidth: 1,
    borderColor: MENU.edge,
  },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  low: { flexGrow: 1, justifyContent: 'space-between' },
  body: { padding: 8, gap: 2 },
});
