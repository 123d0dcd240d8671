import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { PageHead } from '@/shell/frame/PageHead';
import { Icon, type IconName } from '@/ui/Icon';
import { Screen } from '@/ui/Screen';
import { Muted, Txt } from '@/ui/Txt';
import { C, RAD, S } from '@/ui/theme';
import { TYPE_LABEL } from '../../model/tables';
import type { InspectionType } from '../../records';
import { StaleNote } from './StaleNote';

const LOOKS: Record<InspectionType, { icon: IconName; about: string }> = {
  workshop_audit: { icon: 'tool', about: 'atölye ya da şantiye · düzen · ekipman · KKD' },
  hse: { icon: 'shield', about: 'atölye ya da şantiye · iş güvenliği kontrolü' },
  quality: { icon: 'check-square', about: 'parça ya da alan · kalite kontrolü · NCR' },
};

type Props = { types: readonly InspectionType[]; stale?: boolean; onChoose: (type: InspectionType) => void };

export const TypeStep = ({ types, stale, onChoose }: Props) => (
  <Screen>
    <PageHead title={t('Denetim başlat')} />
    {stale && <StaleNote />}
    <Muted>{t('Ne denetleyeceksiniz?')}</Muted>
    {types.map(type => (
      <Pressable
        key={type}
        role="button"
        onPress={() => onChoose(type)}
        style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
      >
        <Icon name={LOOKS[type].icon} size={28} />
        <View style={styles.texts}>
          <Txt v="group">{t(TYPE_LABEL[type])}</Txt>
          <Muted>{t(LOOKS[type].about)}</Muted>
        </View>
        <Icon name="chevron-right" color={C.mut} />
      </Pressable>
    ))}
  </Screen>
);

const styles = StyleSheet.create({
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: S.md,
    minHeight: 88,
    padding: S.md,
    backgroundColor: C.pan,
    borderWidth: 1,
    borderColor: C.fld,
    borderRadius: RAD.ctl,
  },
  pressed: { backgroundColor: C.press },
  texts: { flex: 1, gap: 2 },
});
