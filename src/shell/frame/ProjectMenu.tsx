import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';
import { menuHit, rowScore } from '../nav/matching';
import { projectCaption } from '../nav/menuSearch';
import type { SideData, SideProject } from '../nav/records';
import type { Route } from '../nav/route';
import { ProjectLine } from './ProjectLine';
import { ProjectTag } from './ProjectTag';
import type { MenuLinks } from './useMenuLinks';

type Props = {
  side: SideData | null;
  project: SideProject;
  route: Route;
  open: MenuLinks['open'];
  /** Leads to the menu outside the project. */
  onMain: () => void;
};

/** The side menu of the project that the screen is about. */
export function ProjectMenu({ side, project, route, open, onMain }: Props) {
  const best = menuHit(side, route, project.id)?.best;
  return (
    <>
      <Pressable role="button" onPress={onMain} style={({ pressed }) => [styles.back, pressed && styles.pressed]}>
        <MIcon name="chevl" size={18} color={MENU.txt} />
        <TrText style={styles.main}>{t('Ana menü')}</TrText>
        <TrText style={styles.all}>{t('bütün projeler')}</TrText>
      </Pressable>
      <View style={styles.project}>
        <ProjectTag number={project.number} />
        <TrText numberOfLines={2} style={styles.name}>
          {project.name}
        </TrText>
      </View>
      <ProjectLine
        icons
        groups={project.groups ?? null}
        roleGroup={side?.role_group}
        isOn={row => rowScore(row, route, project.id) === best}
        go={(href, title) => open(href, title, projectCaption(project))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 8,
    borderRadius: 6,
  },
  pressed: { backgroundColor: MENU.deep },
  main: { fontFamily: F.sb, fontSize: 15, lineHeight: 20, color: MENU.txt },
  all: { fontFamily: F.r, fontSize: 13, lineHeight: 17, color: MENU.mut },
  project: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, paddingTop: 4 },
  name: { flex: 1, fontFamily: F.cb, fontSize: 17, lineHeight: 21, color: '#fff' },
});
