import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm, say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { newId } from '@/core/newId';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import type { Position } from '@/steel/records';
import { letterScale } from '@/ui/letterScale';
import type { Calculator } from './calc';
import type { Material } from './useMaterial';
import type { Rows } from './useRows';

type Props = {
  visible: boolean;
  material: Material;
  calc: Calculator;
  rows: Rows;
  onClose: () => void;
};

/** What can be done to all selected positions at once, imported ones too. */
export function SelectionSheet({ visible, material, calc, rows, onClose }: Props) {
  const [chosen, setChosen] = useState('');
  const [assembly, setAssembly] = useState('');
  const { picked } = rows;
  // Positions are sent whole: a second change must begin with what the first has made of them.
  const disabled = material.steel.busy;
  const n = picked.length;
  const type_key = chosen || calc.types[0]?.[0] || '';

  function done() {
    rows.unselect();
    onClose();
  }

  // What he decides by is what stood there when he opened the sheet, or was told since.
  const [seen, see] = useState(picked);
  useEffect(() => {
    if (visible) see(picked);
  }, [visible]);

  /** Of copies, by the row that each is made from: while the same rows are selected, a second press makes no second ones. */
  const copyIds = useMemo(() => new Map<string, string>(), [rows.selected]);

  async function assign(name: 'type_key' | 'assembly', value: string, title: string, text: string) {
    await material.assign(seen, name, value, see);
    done();
    say(title, text);
  }

  function assignAssembly() {
    const name = assembly.trim();
    if (!name) throw new Error(t('Montaj adı boş'));
    return assign('assembly', name, t('Montaj ata'), t('{n} satıra montaj atandı', { n }));
  }

  async function duplicate() {
    const isAgain = copyIds.size > 0;
    for (const { id } of picked) if (!copyIds.has(id)) copyIds.set(id, newId('s'));
    const copies = picked.map(position => ({ ...copyOf(position, calc), id: copyIds.get(position.id) as string }));
    const added = await material.add(copies, isAgain);
    done();
    say(t('Çoğalt'), added ? t('{n} satır çoğaltıldı', { n }) : t('{n} satır zaten çoğaltılmış', { n }));
  }

  async function remove() {
    if (!(await confirm(t('{n} poz silinecek. Emin misiniz?', { n }), '', t('Sil'), true))) return;
    await material.remove(seen, see);
    done();
  }

  return (
    <Sheet visible={visible && n > 0} title={t('{n} satır seçili', { n })} onClose={onClose}>
      <View style={styles.row}>
        <Select label={t('Tür')} value={type_key} options={calc.types} onChange={setChosen} style={styles.field} />
        <Button
          disabled={disabled}
          title={t('Tür ata')}
          onPress={() => assign('type_key', type_key, t('Tür ata'), t('{n} satıra tür atandı', { n }))}
        />
      </View>
      <View style={styles.row}>
        <TextField
          placeholder={t('Montaj adı')}
          maxLength={80}
          value={assembly}
          onChangeText={setAssembly}
          style={styles.name}
        />
        <Button disabled={disabled} title={t('Montaj ata')} onPress={assignAssembly} />
      </View>
      <View style={styles.row}>
        <Button disabled={disabled} title={t('Çoğalt')} onPress={duplicate} style={styles.field} />
        <Button disabled={disabled} icon="trash" kind="danger" title={t('Sil')} onPress={remove} style={styles.field} />
      </View>
    </Sheet>
  );
}

/** Made by hand from now on, and in no assembly: its pieces are needed once. */
function copyOf(position: Position, { recalc }: Calculator): Position {
  const copy = { ...position, stueckliste_id: '', group_id: '' };
  return position.group_id && toNumber(position.weight_unit_kg) ? recalc(copy) : copy;
}

const styles = StyleSheet.create({
  // With large letters the button takes the line under the name.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 8 },
  field: { flex: 1 },
  name: { flexGrow: 1, flexBasis: 130 * letterScale() },
});
