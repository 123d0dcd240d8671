import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { W } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { openHref } from '../links/openHref';
import type { SiteHref } from '../nav/records';
import { useHere } from '../nav/route';
import { useSideData } from '../nav/side';
import { crumbsOf } from './crumbs';
import { GroupTabs } from './GroupTabs';

type Props = {
  title?: string;
  pid?: number | null;
  /** The link of its row in the menu, where the address doesn't tell. */
  href?: SiteHref;
};

/**
 * The way to a page, whose own title stands right below, and the other pages of its menu row. A press on the page leaves
 * it alone: finding the place among all rows of the menu takes a while.
 */
export const Crumbs = memo(function Crumbs({ title, pid, href: own }: Props) {
  const here = useHere(pid);
  const side = useSideData(here.pid);
  if (here.name === 'index') return null;
  // Holds the place, so that the page doesn't jump when the record arrives.
  if (!side) return <View style={styles.trail} />;
  const { crumbs, tabs } = crumbsOf(side, here, title, own);
  const way = crumbs.slice(0, Math.max(1, crumbs.length - 1));
  return (
    <>
      <View role="navigation" style={styles.trail}>
        {way.map(({ label, href }, i) => {
          const isEnd = i === way.length - 1;
          const text = (
            <TrText numberOfLines={1} style={styles.crumb}>
              {label}
            </TrText>
          );
          return (
            <View key={i} style={[styles.step, isEnd && styles.end, isLong(label) && styles.giving]}>
              {href ? (
                <Pressable
                  role="link"
                  hitSlop={{ top: 12, bottom: 19, left: 8, right: 8 }}
                  onPress={() => openHref(href, label)}
                  style={styles.link}
                >
                  {text}
                </Pressable>
              ) : (
                text
              )}
              {!isEnd && <TrText style={styles.arrow}>›</TrText>}
            </View>
          );
        })}
      </View>
      <GroupTabs g={tabs} />
    </>
  );
});

/** The way stays on one line: long names, such as the project's, give way first, then its end. */
const isLong = (label = '') => label.length > 24;

const styles = StyleSheet.create({
  trail: { flexDirection: 'row', gap: 5, minHeight: 17, marginBottom: 4 },
  step: { flexDirection: 'row', gap: 5 },
  end: { flexShrink: 1 },
  link: { flexShrink: 1 },
  crumb: { ...face(F.r, 13, 17, W.mut), flexShrink: 1 },
  arrow: face(F.r, 13, 17, W.mut),
  // So much more than the end that this keeps its full width meanwhile. Enough is left for the project's number.
  giving: { flexShrink: 10_000, minWidth: 48 },
});
