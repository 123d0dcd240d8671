import { Pressable, StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { F, LINK_MARGIN, MENU } from '@/ui/theme';
import { hrefScore, rowScore } from '../nav/matching';
import { projectCaption } from '../nav/menuSearch';
import type { SideData, SideProject } from '../nav/records';
import type { Route } from '../nav/route';
import { useUnread } from '../nav/unread';
import { MenuHeading } from './MenuHeading';
import { MenuRow } from './MenuRow';
import { ProjectRow } from './ProjectRow';
import { SerialMenu } from './SerialMenu';
import type { MenuLinks } from './useMenuLinks';

type Props = {
  side: SideData | null;
  projects: SideProject[];
  route: Route;
  ctxPid: number;
  links: MenuLinks;
  /** Shows the menu of the project that the screen is about. */
  onOpenProject: () => void;
};

/** The side menu outside a project: the user's own pages, his projects, the company's pages. */
export function MainMenu({ side, projects, route, ctxPid, links: { open, goTo }, onOpenProject }: Props) {
  const { name, params } = route;
  const unread = useUnread();
  const isShown = (section: string) => !side?.main_hide.includes(section);
  const isReminders = name === 'reminders' && !params.pid;
  const tasks = { icon: 'list', badge: side?.tasks.open, quiet: !side?.tasks.late };
  const { news, tasks_row, company = [], system = [] } = side ?? {};

  function openProject(project: SideProject) {
    const caption = projectCaption(project);
    if (project.id === ctxPid) onOpenProject();
    else open(project.home, caption, caption);
  }

  return (
    <>
      <MenuRow icon="home" label={t('Giriş (menü)')} on={name === 'index'} onPress={() => goTo('/')} />
      {news && (
        <MenuRow
          icon="mega"
          label={news.label}
          badge={news.n}
          on={hrefScore(news.href, route, ctxPid) >= 0}
          onPress={() => open(news.href, news.label)}
        />
      )}
      {isShown('chats') && (
        <MenuRow
          icon="chat"
          label={t('Sohbetler')}
          badge={side?.chats}
          on={name === 'chats'}
          onPress={() => goTo('/chats')}
        />
      )}
      {tasks_row && (
        <MenuRow
          {...tasks}
          label={tasks_row.label}
          on={name === 'tasks' || isReminders}
          onPress={() => open(tasks_row.href, tasks_row.label)}
        />
      )}
      {!tasks_row && isShown('tasks') && (
        <MenuRow {...tasks} label={t('Görevlerim')} on={name === 'tasks'} onPress={() => goTo('/tasks')} />
      )}
      {!tasks_row && side?.rem != null && isShown('reminders') && (
        <MenuRow
          icon="hist"
          label={t('Hatırlatıcılar')}
          badge={side.rem}
          on={isReminders}
          onPress={() => goTo('/reminders')}
        />
      )}
      <MenuRow
        icon="bell"
        label={t('Bildirimler')}
        badge={unread}
        on={name === 'notifications'}
        onPress={() => goTo('/notifications')}
      />
      {isShown('projects') && (
        <>
          <MenuHeading text={side?.hse ? t('Bütün projeler') : t('Projelerim')}>
            <Pressable role="link" hitSlop={LINK_MARGIN} onPress={() => goTo('/projects')}>
              <TrText style={styles.link}>{t('Proje listesi')}</TrText>
            </Pressable>
          </MenuHeading>
          {projects.length === 0 && <TrText style={styles.none}>{t('Atandığınız proje yok.')}</TrText>}
          {projects.map(project => (
            <ProjectRow
              key={project.id}
              project={project}
              on={project.id === ctxPid}
              onPress={() => openProject(project)}
            />
          ))}
        </>
      )}
      {side?.serial && <SerialMenu serial={side.serial} route={route} ctxPid={ctxPid} open={open} />}
      {company.length > 0 && isShown('projects') && <MenuHeading text={t('Şirket')} />}
      {company.map((row, i) => (
        <MenuRow
          key={i}
          icon={row.icon}
          label={row.label}
          on={rowScore(row, route, ctxPid) >= 0}
          onPress={() => open(row.href, row.label)}
        />
      ))}
      {(system.length > 0 || side?.fb_admin) && <MenuHeading text={t('Sistem · yalnız admin')} />}
      {system.map((row, i) => (
        <MenuRow
          key={i}
          icon={row.icon}
          label={row.label}
          on={hrefScore(row.href, route, ctxPid) >= 0}
          onPress={() => open(row.href, row.label)}
        />
      ))}
      {side?.fb_admin && (
        <MenuRow
          icon="chat"
          label={t('Geri bildirimler')}
          badge={side.fb_new}
          on={name === 'feedback'}
          onPress={() => goTo('/feedback')}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  link: { fontFamily: F.m, fontSize: 13, lineHeight: 18, color: MENU.txt, textDecorationLine: 'underline' },
  none: { padding: 10, fontFamily: F.r, fontSize: 14, lineHeight: 19, color: MENU.mut },
});
