import { useEffect, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLive } from '@/core/liveStore';
import { offline } from '@/core/offline/queue';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { TrText } from '@/ui/TrText';
import { C, F } from '@/ui/theme';
import { useInbox } from '../nav/inbox';
import { contextPid, useFrontRoute } from '../nav/route';
import { useSideData } from '../nav/side';
import { useGoTo } from '../nav/useGoTo';
import { useWaiting } from '../nav/useWaiting';
import { Bubble } from './Bubble';
import { SideMenu } from './SideMenu';

/** A screen name, or the side menu; with its icon, the key of the server's text and what to show without one. */
const TABS = {
  index: ['home', 'sh.home', 'Giriş (menü)'],
  projects: ['folder', 'sh.bar_projects', 'Projeler'],
  tasks: ['list', 'sh.bar_tasks', 'Görevlerim'],
  chats: ['chat', 'sh.chats', 'Sohbetler'],
  menu: ['menu', 'sh.bar_menu', 'Menü'],
  inspections: ['inspect', 'gn.inspect', 'Denetimler'],
} as const;

type Tab = keyof typeof TABS;

const ALL: Tab[] = ['index', 'projects', 'tasks', 'chats', 'menu'];
const INSPECTOR: Tab[] = ['index', 'inspections', 'menu'];

/** The way between the app's main screens, below all of them. */
export function BottomBar() {
  const route = useFrontRoute();
  const ctxPid = contextPid(route, useSession().pid);
  const side = useSideData(ctxPid);
  useWebDict('sh.', 'gn.');
  const insets = useSafeAreaInsets();
  const { pending, failed, notices } = useLive(offline);
  const waiting = useWaiting();
  const goTo = useGoTo();
  const isTyping = useIsTyping();
  const [isMenuOpen, setMenuOpen] = useState(false);

  // The bar with the unsent writes stands below this one.
  const isLowest = pending.length + failed.length + notices.length + waiting.length === 0;
  const tabs = side?.main_hide.includes('projects') ? INSPECTOR : ALL;
  const counts: Partial<Record<Tab, number>> = useInbox();

  return (
    <>
      {!isTyping && (
        <View
          role="tablist"
          style={[
            styles.bar,
            { paddingBottom: isLowest ? insets.bottom : 0, paddingLeft: insets.left, paddingRight: insets.right },
          ]}
        >
          {tabs.map(tab => {
            const [icon, key, fallback] = TABS[tab];
            const isMenu = tab === 'menu';
            const isOn = isMenu ? isMenuOpen : route.name === tab;
            const label = wt(key) || t(fallback);
            const n = counts[tab];
            const color = isOn ? C.ink : C.mut;
            return (
              <Pressable
                key={tab}
                role={isMenu ? 'button' : 'tab'}
                aria-selected={isMenu ? undefined : isOn}
                aria-expanded={isMenu ? isOn : undefined}
                aria-label={n ? `${label} · ${n}` : label}
                onPress={() => {
                  if (isMenu) setMenuOpen(true);
                  else if (!isOn) goTo(tab === 'index' ? '/' : `/${tab}`);
                }}
                style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
              >
                <MIcon name={icon} size={22} color={color} acc={isOn ? C.red : color} />
                {/* Five words share the width of the phone. */}
                <TrText maxFontSizeMultiplier={1.3} numberOfLines={1} style={[styles.label, { color }]}>
                  {label}
                </TrText>
                <Bubble n={n} style={styles.badge} />
              </Pressable>
            );
          })}
        </View>
      )}
      {isMenuOpen && <SideMenu route={route} ctxPid={ctxPid} onClose={() => setMenuOpen(false)} />}
    </>
  );
}

/** While the keyboard is up, the bar would only stand in the way. */
function useIsTyping() {
  const [isTyping, setTyping] = useState(false);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setTyping(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setTyping(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return isTyping;
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', backgroundColor: C.pan, borderTopWidth: 1, borderTopColor: C.ln },
  tab: { flex: 1, minHeight: 56, alignItems: 'center', justifyContent: 'center', gap: 3, paddingHorizontal: 2 },
  pressed: { backgroundColor: C.press },
  label: { fontFamily: F.cb, fontSize: 12.5, lineHeight: 15 },
  badge: { position: 'absolute', top: 4, left: '50%', marginLeft: 5 },
});
