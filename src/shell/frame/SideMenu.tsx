import { useMemo, useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { confirm } from '@/core/dialogs';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Avatar } from '@/ui/Avatar';
import { KeyboardSafe } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { C, F, MENU } from '@/ui/theme';
import { MIcon } from '../kit/MIcon';
import { menuHit, rowScore } from '../nav/matching';
import { menuIndex, projectCaption, searchMenu } from '../nav/menuSearch';
import type { SideProject } from '../nav/records';
import type { Route } from '../nav/route';
import { useSide } from '../nav/side';
import { LangSeg } from './LangSeg';
import { Logo } from './Logo';
import { MainMenu } from './MainMenu';
import { MenuRow } from './MenuRow';
import { MenuResults, MenuSearchField } from './MenuSearch';
import { ProjectLine } from './ProjectLine';
import { ProjectTag } from './ProjectTag';
import { RoleTest } from './RoleTest';
import { roleLabel } from './roles';
import { useMenuLinks } from './useMenuLinks';

type Props = { route: Route; ctxPid: number; onClose: () => void };

/** The drawer with the way to every page. It is mounted only while it is open, and always opens afresh. */
export function SideMenu({ route, ctxPid, onClose }: Props) {
  const { me, logout } = useSession();
  const side = useSide(ctxPid, true);
  const links = useMenuLinks(onClose);
  const { open, goTo } = links;
  const [isProjectView, setProjectView] = useState(ctxPid !== 0);
  const [typed, setTyped] = useState('');
  const [isTyping, setTyping] = useState(false);
  const insets = useSafeAreaInsets();
  const { width } = useWindowDimensions();

  // Until the record is there, the user's projects are known by name.
  const projects: SideProject[] =
    side?.projects ??
    (me?.projects ?? []).map(({ id, number, name }) => ({ id, number: number || `#${id}`, name, home: '', chat: 0 }));
  const project = isProjectView ? projects.find(({ id }) => id === ctxPid) : undefined;
  const index = useMemo(() => menuIndex(projects, ctxPid, side, project), [side, ctxPid, project?.id]);
  const results = searchMenu(index, typed);

  async function signOut() {
    onClose();
    if (await confirm(t('Çıkış'), '', t('Çıkış'))) await logout();
  }

  return (
    <Modal transparent statusBarTranslucent animationType="fade" onRequestClose={onClose}>
      <View style={styles.layer}>
        <View style={[styles.drawer, { width: Math.min(0.86 * width, 300), paddingTop: insets.top }]}>
          <KeyboardSafe onInset={inset => setTyping(inset > 0)}>
            <View style={styles.top}>
              <Pressable role="link" aria-label={t('Giriş (menü)')} hitSlop={6} onPress={() => goTo('/')}>
                <Logo />
              </Pressable>
              <Pressable role="button" aria-label={t('Menüyü kapat')} onPress={onClose} style={styles.button}>
                <MIcon name="x" color={MENU.txt} />
              </Pressable>
            </View>
            <View style={styles.user}>
              <Avatar name={me?.user.name} uri={me?.user.avatar} size={34} bg={MENU.on} fg={MENU.txt} />
              <View style={styles.userTexts}>
                <TrText numberOfLines={1} style={styles.userName}>
                  {me?.user.name}
                </TrText>
                <TrText numberOfLines={1} style={styles.role}>
                  {side?.role || roleLabel(me?.user.role)}
                </TrText>
              </View>
              <Pressable role="button" aria-label={t('Ayarlar')} onPress={() => goTo('/account')} style={styles.button}>
                <MIcon name="gear" color={MENU.txt} acc={MENU.mut} />
              </Pressable>
            </View>
            {side?.role_test && <RoleTest test={side.role_test} onClose={onClose} />}
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
              <MenuSearchField
                value={typed}
                onChange={setTyped}
                isProject={Boolean(project)}
                onSubmit={() => {
                  const [first] = results ?? [];
                  if (first?.href) open(first.href, first.label, first.context);
                }}
              />
              {results && <MenuResults results={results} open={open} />}
              {!results && project && (
                <>
                  <Pressable
                    role="button"
                    onPress={() => setProjectView(false)}
                    style={({ pressed }) => [styles.back, pressed && styles.pressed]}
                  >
                    <MIcon name="chevl" size={18} color={MENU.txt} />
                    <TrText style={styles.backText}>{t('Ana menü')}</TrText>
                    <TrText style={styles.role}>{t('bütün projeler')}</TrText>
                  </Pressable>
                  <View style={styles.project}>
                    <ProjectTag number={project.number} />
                    <TrText numberOfLines={2} style={styles.projectName}>
                      {project.name}
                    </TrText>
                  </View>
                  <ProjectMenu {...{ side, project, route, ctxPid, open }} />
                </>
              )}
              {!results && !project && (
                <MainMenu {...{ side, projects, route, ctxPid, links }} onOpenProject={() => setProjectView(true)} />
              )}
            </ScrollView>
            {!isTyping && (
              <View style={[styles.foot, { paddingBottom: insets.bottom + 8 }]}>
                <LangSeg />
                <MenuRow
                  icon="user"
                  label={t('Hesabım')}
                  on={route.name === 'account'}
                  onPress={() => goTo('/account')}
                />
                <MenuRow icon="logout" label={t('Çıkış')} onPress={signOut} />
              </View>
            )}
          </KeyboardSafe>
        </View>
        <Pressable aria-label={t('Menüyü kapat')} onPress={onClose} style={styles.scrim} />
      </View>
    </Modal>
  );
}

type ProjectMenuProps = Omit<Props, 'onClose'> & {
  side: ReturnType<typeof useSide>;
  project: SideProject;
  open: (href: string, title: string, context: string) => void;
};

function ProjectMenu({ side, project, route, ctxPid, open }: ProjectMenuProps) {
  const best = menuHit(side, route, ctxPid)?.best;
  return (
    <ProjectLine
      icons
      groups={project.groups ?? null}
      roleGroup={side?.role_group}
      isOn={row => rowScore(row, route, ctxPid) === best}
      go={(href, title) => open(href, title, projectCaption(project))}
    />
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, flexDirection: 'row' },
  drawer: { backgroundColor: MENU.bg },
  scrim: { flex: 1, backgroundColor: C.scrim },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 8, paddingLeft: 14 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  user: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 8,
    paddingLeft: 14,
    borderTopWidth: 1,
    borderColor: MENU.edge,
  },
  userTexts: { flex: 1 },
  userName: { fontFamily: F.sb, fontSize: 15, lineHeight: 20, color: MENU.txt },
  role: { fontFamily: F.r, fontSize: 13, lineHeight: 17, color: MENU.mut },
  body: { padding: 8, gap: 2 },
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 8,
    borderRadius: 6,
  },
  pressed: { backgroundColor: MENU.deep },
  backText: { fontFamily: F.sb, fontSize: 15, lineHeight: 20, color: MENU.txt },
  project: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, paddingTop: 4 },
  projectName: { flex: 1, fontFamily: F.cb, fontSize: 17, lineHeight: 21, color: '#fff' },
  foot: { gap: 2, paddingHorizontal: 8, paddingTop: 8, borderTopWidth: 1, borderColor: MENU.edge },
});
