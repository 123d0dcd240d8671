import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Sheet } from './Sheet';
import { W } from './tables';

type Props = {
  visible: boolean;
  colours: readonly string[];
  value: string;
  onPick: (colour: string) => void;
  onClose: () => void;
};

/** One colour of a few. */
export const ColourSheet = ({ visible, colours, value, onPick, onClose }: Props) => (
  <Sheet visible={visible} title={t('Renk')} onClose={onClose}>
    <View style={styles.colours}>
      {colours.map(colour => (
        <Pressable
          key={colour}
          role="radio"
          aria-checked={colour === value}
          aria-label={colour}
          onPress={() => {
            onClose();
            onPick(colour);
          }}
          style={[styles.colour, { backgroundColor: colour }, colour === value && styles.chosen]}
        />
      ))}
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  colours: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  colour: { width: 44, height: 44, borderRadius: W.r.ctl },
  chosen: { borderWidth: 3, borderColor: W.ink },
});
