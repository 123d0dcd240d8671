import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { decimalText } from '@/core/numbers';
import { t } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { ColourSheet } from '@/kit/ColourSheet';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { CONTROL, W } from '@/kit/tables';
import { unitLbl } from '@/steel/names';
import type { ProductType } from '@/steel/records';
import { renamed, TYPE_COLORS, typeName } from '@/steel/typeList';
import { isSiteOnly, normShop, normSite } from '@/steel/types';

type Props = {
  type: ProductType;
  /** The share of the project as it is shown. */
  share: { text: string; canEdit: boolean; onType: (text: string) => void; onLeave: () => void };
  canEdit: boolean;
  onChange: (change: Partial<ProductType>) => void;
  /** Another unit brings its speeds along. */
  onUnit: (unit: string) => void;
  onDelete: () => void;
};

/** A product type with everything that can be set for it. */
export function TypeBlock({ type, share, canEdit, onChange, onUnit, onDelete }: Props) {
  const [isColouring, setColouring] = useState(false);
  const unit = type.unit || 'kg';
  const isWeighed = unit !== 'kg' && unit !== 'adet';
  const kgPerUnit = String(type.kg_per_unit ?? '');
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <Pressable
          role="button"
          aria-label={t('Renk')}
          disabled={!canEdit}
          onPress={() => setColouring(true)}
          hitSlop={4}
          style={[styles.color, { backgroundColor: type.color || '#5E6B7A' }]}
        />
        <NameIn type={type} canEdit={canEdit} onChange={onChange} />
        {canEdit && <Button icon="x" kind="ghost" a11y={t('Sil')} onPress={onDelete} />}
      </View>
      <View style={styles.row}>
        <Select
          label={t('Birim')}
          value={unit}
          options={typeUnits()}
          onChange={onUnit}
          disabled={!canEdit}
          style={styles.half}
        />
        <Select
          label={t('Kapsam')}
          value={isSiteOnly(type) ? 'saha' : 'all'}
          options={[
            ['all', t('İmalat + Montaj')],
            ['saha', t('Yalnız montaj')],
          ]}
          onChange={next => onChange({ scope_area: next })}
          disabled={!canEdit}
          style={styles.half}
        />
      </View>
      <View style={styles.row}>
        <TextField
          label={t('Atölye (birim/saat)')}
          value={speed(normShop(type), unit)}
          editable={false}
          style={styles.half}
        />
        <TextField
          label={t('Montaj (birim/saat)')}
          value={speed(normSite(type), unit)}
          editable={false}
          style={styles.half}
        />
      </View>
      <View style={styles.row}>
        <TextField
          label={t('Birim ağırlık')}
          value={decimalText(kgPerUnit)}
          onChangeText={text => onChange({ kg_per_unit: text.replace(',', '.') || null })}
          placeholder={isWeighed ? `kg/${unit}` : '—'}
          editable={canEdit && isWeighed}
          keyboardType="decimal-pad"
          style={styles.half}
        />
        <TextField
          label={t('Proje payı %')}
          value={share.text}
          onChangeText={share.onType}
          onBlur={share.onLeave}
          editable={share.canEdit}
          keyboardType="decimal-pad"
          selectTextOnFocus
          style={styles.half}
        />
      </View>
      <ColourSheet
        visible={isColouring}
        colours={TYPE_COLORS}
        value={type.color ?? ''}
        onPick={color => onChange({ color })}
        onClose={() => setColouring(false)}
      />
    </View>
  );
}

const typeUnits = () =>
  [
    ['kg', 'kg'],
    ['m2', 'm²'],
    ['m', 'm'],
    ['adet', t('adet')],
  ] as const;

/** Units in an hour; without planned hours only what they would be measured in. */
const speed = (hours: number, unit: string) => (hours > 0 ? shortNumber(1 / hours) : unitLbl(unit, () => t('sa')));

type NameProps = Pick<Props, 'type' | 'canEdit' | 'onChange'>;

function NameIn({ type, canEdit, onChange }: NameProps) {
  // A name that has been cleared would otherwise show the one of another language at once.
  const [typed, setTyped] = useState<{ text: string; hasTurkish: boolean } | null>(null);

  function rename(text: string) {
    const hasTurkish = typed?.hasTurkish ?? !!type.name_tr;
    setTyped({ text, hasTurkish });
    onChange(renamed(text, hasTurkish));
  }

  return (
    <TextField
      label={t('Ad')}
      value={typed?.text ?? typeName(type)}
      onChangeText={rename}
      onBlur={() => setTyped(null)}
      editable={canEdit}
      style={styles.name}
    />
  );
}

const styles = StyleSheet.create({
  block: { gap: 10, paddingVertical: 14, borderTopWidth: 1, borderTopColor: W.ln2 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  color: { width: CONTROL, height: CONTROL, borderRadius: W.r.ctl, borderWidth: 1, borderColor: W.fld },
  name: { flex: 1 },
  half: { flex: 1 },
});
