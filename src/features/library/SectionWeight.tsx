import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { keysOf } from '@/core/keys';
import { decimalParse } from '@/core/numbers';
import { t } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { FactLine } from '@/kit/Fact';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { W } from '@/kit/tables';
import { Svg } from '@/shared/charts/native';
import { SHAPES, type Shape, sectionDrawing } from './drawing';
import { findProfile, profileKey } from './profiles';
import { type Dimension, type FamilyKey, SECTIONS, type SectionFamily, type SectionSize } from './sections';
import { SizeField, Weights } from './Weights';

/** What a family opens on; those of the I and U shapes on their size 200. */
const USUAL: Partial<Record<FamilyKey, string>> = {
  L_EQ: 'L 80×80×8',
  L_UNEQ: 'L 100×50×8',
  T: 'T 50',
  SHS: 'SHS 100×100×5',
  RHS: 'RHS 100×50×5',
  FLAT: '50×5',
  SQ: '20×20',
  RD: 'Ø 20',
};

function shownOf(family: SectionFamily, found: SectionSize[], picked?: string): SectionSize | undefined {
  const isUsual = ({ name }: SectionSize) => (USUAL[family.key] ? name === USUAL[family.key] : / 200$/.test(name));
  return found.find(({ name }) => name === picked) ?? found.find(isUsual) ?? found[0];
}

function dimensionName(dimension: Dimension, shape: Shape): string {
  if (dimension === 'b' && shape === 'L') return t('Kol b');
  if (dimension === 'b' && (shape === 'BOX' || shape === 'FLAT')) return t('Genişlik b');
  if (dimension === 'r' && shape === 'BOX') return t('Dış köşe yarıçapı r');
  return {
    h: t('Yükseklik h'),
    b: t('Flanş genişliği b'),
    tw: t('Gövde kalınlığı tw'),
    tf: t('Flanş kalınlığı tf'),
    r: t('Köşe yarıçapı r'),
    r1: t('Köşe yarıçapı r1'),
    a: t('Kol a'),
    t: t('Et kalınlığı t'),
    d: t('Dış çap d'),
  }[dimension];
}

export function SectionWeight() {
  const [key, setKey] = useState<FamilyKey>('HEB');
  const [search, setSearch] = useState('');
  const [picked, setPicked] = useState<string>();
  const [length, setLength] = useState('6');
  const [count, setCount] = useState('1');

  const family = SECTIONS.find(each => each.key === key) as SectionFamily;
  const known = findProfile(search)?.name;
  const found = family.sizes.filter(({ name }) => name === known || profileKey(name).includes(profileKey(search)));
  const size = shownOf(family, found, picked);
  const isTube = ['SHS', 'RHS', 'CHS'].includes(key);

  function openFamily(next: FamilyKey) {
    setKey(next);
    setSearch('');
    setPicked(undefined);
  }

  return (
    <Panel
      title={t('Profil')}
      lead={t('Profil seçin; kesit ölçüleri çizimde. Uzunluk ve adet girince toplam ağırlık çıkar.')}
      bodyStyle={styles.body}
    >
      <Row>
        <Select
          label={t('Profil ailesi')}
          value={key}
          options={SECTIONS.map(each => [each.key, t(each.name)])}
          onChange={openFamily}
          style={half}
        />
        <TextField
          label={t('Ara')}
          placeholder={t('ör. 200, 80×8')}
          autoCapitalize="none"
          autoCorrect={false}
          value={search}
          onChangeText={setSearch}
          style={half}
        />
      </Row>
      <Select
        label={t('Boyut')}
        placeholder={t('eşleşen yok')}
        value={size?.name}
        options={found.map(({ name, kg }) => [name, `${name} · ${shortNumber(kg, 3)} kg/m`])}
        onChange={setPicked}
      />
      {size && (
        <>
          <View style={styles.drawing}>
            <Svg svg={sectionDrawing(SHAPES[key], size)} />
          </View>
          <Sizes size={size} shape={SHAPES[key]} />
          <Row>
            <SizeField label={t('Uzunluk (m)')} value={length} onChangeText={setLength} />
            <SizeField label={t('Adet')} value={count} onChangeText={setCount} />
          </Row>
          <Weights kg={size.kg * (decimalParse(length) || 0)} count={count} />
        </>
      )}
      <NoteBox>
        {family.std} · {t('nominal değerler; satıcı listeleri birkaç yüzde farklı olabilir.')}
        {isTube &&
          ` ${t('Soğuk şekillendirilmiş (EN 10219); sıcak şekillendirilmiş (EN 10210) kalın etli kutularda ağırlık daha fazladır.')}`}
      </NoteBox>
    </Panel>
  );
}

const Sizes = ({ size: { name, kg, mm }, shape }: { size: SectionSize; shape: Shape }) => (
  <View style={styles.sizes}>
    <FactLine label={t('Profil')} value={name} />
    {keysOf(mm).map(key => (
      <FactLine key={key} label={dimensionName(key, shape)} value={`${shortNumber(mm[key] ?? 0, 3)} mm`} />
    ))}
    <FactLine label={t('Birim ağırlık')} value={`${shortNumber(kg, 3)} kg/m`} />
  </View>
);

const styles = StyleSheet.create({
  body: { gap: 12 },
  sizes: { gap: 2 },
  drawing: {
    alignItems: 'center',
    borderWidth: 1,
    borderColor: W.ln2,
    borderRadius: W.r.ctl,
    backgroundColor: W.quiet,
  },
});
