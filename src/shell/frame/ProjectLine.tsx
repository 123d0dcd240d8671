import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { liveStore, useLive } from '@/core/liveStore';
import { MIcon } from '@/kit/MIcon';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';
import type { MenuGroup, MenuItem } from '../nav/records';
import { Bubble } from './Bubble';

const ICONS: Record<string, string> = {
  'sh.g_overview': 'trend',
  'sh.g_setup': 'gear',
  'sh.g_plan': 'cal',
  'sh.g_track': 'list',
  'sh.g_buy': 'order',
  'sh.g_contract': 'offer',
  'sh.g_team': 'users',
  'sh.g_shop': 'bolt',
  'sh.g_site': 'helmet',
  'sh.g_quality': 'inspect',
  'sh.g_hse': 'shield',
  'sh.g_rest': 'stamp',
  'sh.g_close': 'flag',
};

/** Groups with icons are blue, those on the plain line orange: the two menus are told apart at a glance. */
const BLUE = '#B9CDEE';
const ORANGE = '#E8A36B';

/** Groups that the user has opened or closed against their default, in every project, until the app ends. */
const toggled = liveStore<ReadonlySet<string>>(new Set());

function toggle(key: string) {
  const keys = new Set(toggled.read());
  if (!keys.delete(key)) keys.add(key);
  toggled.write(keys);
}

type Props = {
  groups: MenuGroup[] | null;
  isOn: (row: MenuItem) => boolean;
  go: (href: string, title: string) => void;
  /** The group that starts open. */
  roleGroup?: string;
  /** With the groups' icons; without them a line with a dot for each page. */
  icons?: boolean;
};

/** The pages of a project in their groups. */
export function ProjectLine({ groups, isOn, go, roleGroup, icons }: Props) {
  const inverted = useLive(toggled);
  if (!groups) return <ActivityIndicator color={MENU.txt} style={styles.waiting} />;

  return groups.map(group => {
    const { g, items } = group;
    const k = group.k || g;
    const [only] = items;
    const sign = icons ? <MIcon name={ICONS[k] ?? 'list'} color={BLUE} acc={MENU.mut} /> : <View style={styles.ring} />;
    if (g && only?.href && items.length === 1 && only.sec !== '_sub') {
      const { href, badge } = only;
      return (
        <Line key={k} on={isOn(only)} onPress={() => go(href, g)}>
          {sign}
          <TrText style={styles.groupName}>{g}</TrText>
          <Bubble n={badge} />
        </Line>
      );
    }
    const isOpen = !g || inverted.has(k) !== (k === roleGroup) || items.some(item => item.href && isOn(item));
    return (
      <View key={k}>
        {!!g && (
          <Line isButton expanded={isOpen} onPress={() => toggle(k)}>
            {sign}
            <TrText style={[styles.groupName, !icons && styles.plainName]}>{g}</TrText>
            <MIcon name={isOpen ? 'chevd' : 'chev'} size={16} color={MENU.mut} />
          </Line>
        )}
        {isOpen && (
          <View style={icons ? styles.indented : styles.timeline}>
            {items.map((item, i) => (
              <Page key={i} item={item} on={Boolean(item.href) && isOn(item)} go={go} hasDot={!icons} />
            ))}
          </View>
        )}
      </View>
    );
  });
}

type PageProps = Pick<Props, 'go'> & { item: MenuItem; on: boolean; hasDot: boolean };

function Page({ item, on, go, hasDot }: PageProps) {
  const { href, label, badge, sec } = item;
  if (sec === '_sub') return <TrText style={styles.sub}>{label}</TrText>;
  if (!href) {
    return (
      <View style={styles.row}>
        <TrText style={[styles.page, styles.muted]}>{label}</TrText>
      </View>
    );
  }
  return (
    <Line on={on} onPress={() => go(href, label)}>
      {hasDot && <View style={on ? styles.ring : styles.dot} />}
      <TrText style={[styles.page, on && styles.pageOn]}>{label}</TrText>
      <Bubble n={badge} />
    </Line>
  );
}

type LineProps = {
  on?: boolean;
  isButton?: boolean;
  expanded?: boolean;
  onPress: () => void;
  children: ReactNode;
};

const Line = ({ on, isButton, expanded, onPress, children }: LineProps) => (
  <Pressable
    role={isButton ? 'button' : 'link'}
    aria-expanded={expanded}
    aria-selected={on}
    onPress={onPress}
    style={({ pressed }) => [styles.row, pressed && styles.pressed, on && styles.on]}
  >
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  waiting: { margin: 24 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 6,
  },
  pressed: { backgroundColor: MENU.deep },
  on: { backgroundColor: MENU.on },
  ring: { width: 10, height: 10, marginHorizontal: 2, borderWidth: 2, borderColor: MENU.mut, borderRadius: 5 },
  dot: { width: 6, height: 6, marginHorizontal: 4, borderRadius: 3, backgroundColor: MENU.mut },
  groupName: {
    flex: 1,
    fontFamily: F.csb,
    fontSize: 14,
    lineHeight: 18,
    letterSpacing: 0.6,
    textTransform: 'uppercase',
    color: BLUE,
  },
  plainName: { color: ORANGE },
  indented: { paddingLeft: 32 },
  timeline: { marginLeft: 16, paddingLeft: 12, borderLeftWidth: 1, borderLeftColor: MENU.edge },
  page: { flex: 1, fontFamily: F.r, fontSize: 15, lineHeight: 20, color: MENU.txt },
  pageOn: { fontFamily: F.sb, color: '#fff' },
  muted: { color: MENU.mut },
  sub: {
    paddingHorizontal: 10,
    paddingTop: 10,
    fontFamily: F.csb,
    fontSize: 12,
    lineHeight: 16,
    letterSpacing: 0.8,
    textTransform: 'uppercase',
    color: MENU.mut,
  },
});
