import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from './Button';
import { Sheet } from './Sheet';
import { TextField } from './TextField';
import { W } from './tables';

type Props = {
  visible: boolean;
  colours: readonly string[];
  value: string;
  /** Any other colour can be typed, too. */
  free?: boolean;
  onPick: (colour: string) => void;
  onClose: () => void;
};

/** One colour of a few. */
export function ColourSheet({ visible, colours, value, free, onPick, onClose }: Props) {
  function pick(colour: string) {
    onClose();
    onPick(colour);
  }

  return (
    <Sheet visible={visible} title={t('Renk')} onClose={onClose}>
      <View style={styles.colours}>
        {colours.map(colour => {
          const isChosen = colour.toLowerCase() === value.toLowerCase();
          return (
            <Pressable
              key={colour}
              role="radio"
              aria-checked={isChosen}
              aria-label={colour}
              onPress={() => pick(colour)}
              style={[styles.colour, { backgroundColor: colour }, isChosen && styles.chosen]}
            />
          );
        })}
      </View>
      {free && <OwnColour value={value} onPick={pick} />}
    </Sheet>
  );
}

function OwnColour({ value, onPick }: Pick<Props, 'value' | 'onPick'>) {
  const [typed, setTyped] = useState(value);
  const isColour = /^#[\da-f]{6}$/i.test(typed);
  return (
    <View style={styles.own}>
      <TextField
        label={`${t('Renk')} · #RRGGBB`}
        placeholder="#RRGGBB"
        maxLength={7}
        autoCapitalize="characters"
        autoCorrect={false}
        value={typed}
        onChangeText={setTyped}
        left={isColour && <View style={[styles.sample, { backgroundColor: typed }]} />}
        style={styles.field}
      />
      <Button kind="pri" title={t('Tamam')} disabled={!isColour} onPress={() => onPick(typed)} />
    </View>
  );
}

const styles = StyleSheet.create({
  colours: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  colour: { width: 44, height: 44, borderRadius: W.r.ctl },
  chosen: { borderWidth: 3, borderColor: W.ink },
  own: { flexDirection: 'row', alignItems: 'flex-end', gap: 8, marginTop: 16 },
  field: { flex: 1 },
  sample: { width: 24, height: 24, borderRadius: W.r.tag },
});
