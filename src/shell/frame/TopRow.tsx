import { Pressable, StyleSheet, View } from 'react-native';
import { isoWeekOf } from '@/core/dates';
import { t } from '@/core/texts';
import { useToday } from '@/core/useToday';
import { MIcon } from '@/kit/MIcon';
import { TrText } from '@/ui/TrText';
import { C, F, LINK_MARGIN, touchMargin } from '@/ui/theme';
import { openHref } from '../links/openHref';
import { useGoTo } from '../nav/useGoTo';
import { Bubble } from './Bubble';
import { Logo } from './Logo';

type Props = {
  onOpen: () => void;
  /** Unread notifications and chats. */
  badge: number;
  project: { id: number; number: string; home?: string } | null;
};

export function TopRow({ onOpen, badge, project }: Props) {
  const goTo = useGoTo();
  const { kw } = isoWeekOf(useToday());
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={badge > 0 ? t('Menüyü aç, {n} okunmamış', { n: badge }) : t('Menüyü aç')}
        onPress={onOpen}
        style={({ pressed }) => [styles.menu, pressed && styles.pressed]}
      >
        <MIcon name="menu" size={24} color={C.ink} />
        <Bubble n={badge} style={styles.badge} />
      </Pressable>
      <Pressable role="link" aria-label={t('Giriş (menü)')} hitSlop={touchMargin(28)} onPress={() => goTo('/')}>
        <Logo compact tile={28} txt={C.ink} />
      </Pressable>
      <View style={styles.space} />
      {project && (
        <Pressable
          role="link"
          hitSlop={LINK_MARGIN}
          onPress={() => openHref(project.home || `/project_overview.php?pid=${project.id}`)}
          style={styles.project}
        >
          <TrText numberOfLines={1} style={styles.number}>
            {project.number || `#${project.id}`}
          </TrText>
        </Pressable>
      )}
      <View style={styles.week}>
        <TrText style={styles.weekText}>{t('H{w}', { w: kw })}</TrText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 6,
    paddingRight: 12,
    paddingTop: 10,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: C.ln,
  },
  menu: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
  pressed: { backgroundColor: C.press },
  badge: { position: 'absolute', top: 2, left: 23 },
  space: { flex: 1 },
  project: { flexShrink: 1 },
  number: { fontFamily: F.cb, fontSize: 15, lineHeight: 20, color: C.indT, textDecorationLine: 'underline' },
  week: { paddingHorizontal: 7, paddingVertical: 2, borderWidth: 1, borderColor: C.ln, borderRadius: 4 },
  weekText: { fontFamily: F.csb, fontSize: 13, lineHeight: 17, color: C.mut, fontVariant: ['tabular-nums'] },
});
