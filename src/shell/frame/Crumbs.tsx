import { Pressable, StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { W } from '../kit/tables';
import { openHref } from '../links/openHref';
import { groupOf } from '../nav/matching';
import { useHere } from '../nav/route';
import { useSideData } from '../nav/side';
import { crumbsOf } from './crumbs';
import { GroupTabs } from './GroupTabs';

type Props = { title?: string; pid?: number | null };

/** The breadcrumb trail of a page, and under it the other pages of its menu row. */
export function Crumbs({ title, pid }: Props) {
  const here = useHere(pid);
  const side = useSideData(here.pid);
  if (here.name === 'index') return null;
  // Holds the place, so that the page doesn't jump when the record arrives.
  if (!side) return <View style={styles.trail} />;
  const crumbs = crumbsOf(side, here, here.pid, title);
  return (
    <>
      <View role="navigation" style={styles.trail}>
        {crumbs.map(({ label, href }, i) => {
          const isLast = i === crumbs.length - 1;
          const text = <TrText style={[styles.crumb, isLast && styles.last]}>{label}</TrText>;
          return (
            <View key={i} style={styles.step}>
              {i > 0 && <TrText style={styles.crumb}>›</TrText>}
              {href && !isLast ? (
                <Pressable
                  role="link"
                  hitSlop={{ top: 12, bottom: 12, left: 3, right: 3 }}
                  onPress={() => openHref(href, label)}
                >
                  {text}
                </Pressable>
              ) : (
                text
              )}
            </View>
          );
        })}
      </View>
      <GroupTabs g={groupOf(side, here, here.pid)} />
    </>
  );
}

const styles = StyleSheet.create({
  trail: { flexDirection: 'row', flexWrap: 'wrap', minHeight: 17, marginBottom: 6 },
  step: { flexDirection: 'row', flexShrink: 1 },
  crumb: { ...face(F.r, 13, 17, W.mut), flexShrink: 1, marginRight: 5 },
  last: { fontFamily: F.sb, color: W.indT },
});
