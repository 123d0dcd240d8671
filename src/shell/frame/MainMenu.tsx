import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';
import { MIcon } from '../kit/MIcon';
import { hrefScore, rowScore } from '../nav/matching';
import { projectCaption } from '../nav/menuSearch';
import type { SideData, SideProject } from '../nav/records';
import type { Route } from '../nav/route';
import { useUnread } from '../nav/unread';
import { Bubble } from './Bubble';
import { MenuHeading } from './MenuHeading';
import { MenuRow } from './MenuRow';
import { ProjectLine } from './ProjectLine';
import { ProjectTag } from './ProjectTag';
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
  const isShown = (section: string) => !side?.main_hide?.includes(section);
  const isOn = (href?: string) => hrefScore(href, route, ctxPid) >= 0;
  const isReminders = name === 'reminders' && !params.pid;
  const tasks = { badge: side?.tasks?.open, quiet: !side?.tasks?.late };
  const { news, tasks_row, company = [], system = [] } = side ?? {};

  return (
    <>
      <MenuRow icon="home" label={t('Giriş (menü)')} on={name === 'index'} onPress={() => goTo('/')} />
      {news && (
        <MenuRow
          icon="mega"
          label={news.label}
          badge={news.n}
          on={isOn(news.href)}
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
      {tasks_row ? (
        <MenuRow
          icon="list"
          label={tasks_row.label}
          {...tasks}
          on={name === 'tasks' || isReminders}
          onPress={() => open(tasks_row.href, tasks_row.label)}
        />
      ) : (
        <>
          {isShown('tasks') && (
            <MenuRow
              icon="list"
              label={t('Görevlerim')}
              {...tasks}
              on={name === 'tasks'}
              onPress={() => goTo('/tasks')}
            />
          )}
          {side?.rem != null && isShown('reminders') && (
            <MenuRow
              icon="hist"
              label={t('Hatırlatıcılar')}
              badge={side.rem}
              on={isReminders}
              onPress={() => goTo('/reminders')}
            />
          )}
        </>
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
            <Pressable role="link" hitSlop={12} onPress={() => goTo('/projects')}>
              <TrText style={styles.link}>{t('Proje listesi')}</TrText>
            </Pressable>
          </MenuHeading>
          {projects.length === 0 && <TrText style={styles.none}>{t('Atandığınız proje yok.')}</TrText>}
          {projects.map(project => (
            <ProjectRow
              key={project.id}
              project={project}
              isHere={project.id === ctxPid}
              onPress={() => {
                const caption = projectCaption(project);
                if (project.id === ctxPid) onOpenProject();
                else if (project.home) open(project.home, caption, caption);
              }}
            />
          ))}
        </>
      )}
      {side?.serial && <SerialSection serial={side.serial} route={route} ctxPid={ctxPid} open={open} />}
      {company.length > 0 && isShown('projects') && (
        <>
          <MenuHeading text={t('Şirket')} />
          {company.map(row => (
            <MenuRow
              key={row.label}
              icon={row.icon ?? ''}
              label={row.label}
              on={rowScore(row, route, ctxPid) >= 0}
              onPress={() => open(row.href, row.label)}
            />
          ))}
        </>
      )}
      {(system.length > 0 || side?.fb_admin) && <MenuHeading text={t('Sistem · yalnız admin')} />}
      {system.map(row => (
        <MenuRow
          key={row.label}
          icon={row.icon ?? ''}
          label={row.label}
          on={isOn(row.href)}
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

function ProjectRow({ project, isHere, onPress }: { project: SideProject; isHere: boolean; onPress: () => void }) {
  return (
    <Pressable
      role="link"
      aria-label={projectCaption(project)}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, isHere && styles.here]}
    >
      <ProjectTag number={project.number} />
      <TrText numberOfLines={1} style={styles.name}>
        {project.name}
      </TrText>
      <Bubble n={project.chat} />
      <MIcon name="chev" size={16} color={MENU.mut} />
    </Pressable>
  );
}

type SerialProps = Pick<Props, 'route' | 'ctxPid'> & {
  serial: NonNullable<SideData['serial']>;
  open: MenuLinks['open'];
};

/** Series made for stock: each opens to its own menu, one at a time. */
function SerialSection({ serial, route, ctxPid, open }: SerialProps) {
  const [openId, setOpenId] = useState(ctxPid);
  return (
    <>
      <MenuHeading text={serial.label} />
      {serial.rows.map(row => {
        const isOpen = row.id === openId;
        return (
          <View key={row.id}>
            <Pressable
              role="button"
              aria-expanded={isOpen}
              aria-label={projectCaption(row)}
              onPress={() => setOpenId(isOpen ? 0 : row.id)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <ProjectTag number={row.number} />
              <TrText numberOfLines={1} style={styles.name}>
                {row.name}
              </TrText>
              <MIcon name={isOpen ? 'chevd' : 'chev'} size={16} color={MENU.mut} />
            </Pressable>
            {isOpen && (
              <ProjectLine
                groups={row.groups}
                isOn={item => rowScore(item, route, ctxPid) >= 0}
                go={(href, title) => open(href, title, projectCaption(row))}
              />
            )}
          </View>
        );
      })}
      {serial.new && (
        <MenuRow
          icon="plus"
          label={serial.new.label}
          on={hrefScore(serial.new.href, route, ctxPid) >= 0}
          onPress={() => open(serial.new?.href, serial.new?.label)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 46,
    paddingHorizontal: 10,
    borderRadius: 6,
  },
  pressed: { backgroundColor: MENU.deep },
  here: { backgroundColor: MENU.on },
  name: { flex: 1, fontFamily: F.m, fontSize: 15, lineHeight: 20, color: MENU.txt },
  link: { fontFamily: F.m, fontSize: 13, lineHeight: 18, color: MENU.txt, textDecorationLine: 'underline' },
  none: { padding: 10, fontFamily: F.r, fontSize: 14, lineHeight: 19, color: MENU.mut },
});
