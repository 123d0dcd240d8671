import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { MIcon } from '@/kit/MIcon';
import { W } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { LARGE_LETTERS, useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { BlockCard } from './BlockCard';
import type { QuickLink } from './records';

/** What the user does most, two to a row, or one where letters are large; the first one stands out. */
export function QuickBlock({ actions }: { actions: QuickLink[] }) {
  // "Arbeitsschutzmeldung" must fit into half of a small phone.
  const isNarrow = useWindowDimensions().width < 400;
  const isLarge = useLetterScale() > LARGE_LETTERS;
  return (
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
                isLarge && styles.line,
                { borderColor: look.line, backgroundColor: pressed ? look.pressed : look.ground },
              ]}
            >
              <MIcon name={icon} size={22} color={look.text} />
              <TrText numberOfLines={3} style={[styles.label, isNarrow && styles.smallLabel, { color: look.text }]}>
                {label}
              </TrText>
            </Pressable>
          );
        })}
      </View>
    </BlockCard>
  );
}

const FIRST = { ground: W.pri, pressed: W.priH, line: W.pri, text: W.onPri };
const OTHERS = { ground: W.pan, pressed: W.press, line: W.fld, text: W.ink };

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  action: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: '45%',
    minHeight: 68,
    justifyContent: 'space-between',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: W.r.ctl,
  },
  line: {
    flexBasis: '100%',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 10,
  },
  label: face(F.csb, 16, 20, W.ink),
  smallLabel: { fontSize: 14, lineHeight: 18 },
});
