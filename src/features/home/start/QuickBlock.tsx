import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { MIcon } from '@/shell/kit/MIcon';
import { W } from '@/shell/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { BlockCard } from './BlockCard';
import type { QuickLink } from './records';

/** What the user does most, two to a row; the first one stands out. */
export const QuickBlock = ({ actions }: { actions: QuickLink[] }) => (
  <BlockCard quiet icon="bolt" title={wt('hm.quick')}>
    <View style={styles.actions}>
      {actions.map(({ label, href, icon }, i) => {
        const look = i === 0 ? FIRST : OTHERS;
        return (
          <Pressable
            key={label}
            role="button"
            onPress={() => openHref(href, label)}
            style={({ pressed }) => [
              styles.action,
              { borderColor: look.line, backgroundColor: pressed ? look.pressed : look.ground },
            ]}
          >
            <MIcon name={icon} size={22} color={look.text} />
            <TrText numberOfLines={3} style={[styles.label, { color: look.text }]}>
              {label}
            </TrText>
          </Pressable>
        );
      })}
    </View>
  </BlockCard>
);

const FIRST = { ground: W.pri, pressed: W.priH, line: W.pri, text: W.onPri };
const OTHERS = { ground: W.pan, pressed: W.press, line: W.fld, text: W.ink };

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  action: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: '45%',
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: W.r.ctl,
  },
  label: { flex: 1, fontFamily: F.sb, fontSize: 15, lineHeight: 19 },
});
