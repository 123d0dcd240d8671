import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtN } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/shell/kit/Panel';
import { DateField } from '../DateField';
import { RO, Seg, Sel, unitLbl } from '../widgets';

const AREAS = [
  ['beide', 'Fertigung + Montage auf der Baustelle'],
  ['saha', 'Nur Montage'],
] as const;

export default function Widgets() {
  const [area, setArea] = useState<string>('beide');
  const [day, setDay] = useState('2030-05-03');
  return (
    <>
      {[false, true].map(disabled => (
        <Panel key={String(disabled)} title={disabled ? 'Nur lesen' : 'Bearbeiten'}>
          <View style={styles.form}>
            <Sel
              label="Bereich"
              value={area}
              options={AREAS}
              onChange={setArea}
              disabled={disabled}
              hint="Wo die Arbeit anfällt"
            />
            <Sel label="Leer" options={AREAS} onChange={setArea} placeholder="Bitte wählen" disabled={disabled} />
            <Seg options={AREAS} value={area} onChange={setArea} disabled={disabled} />
            <Seg full sm options={AREAS} value={area} onChange={setArea} disabled={disabled} />
          </View>
        </Panel>
      ))}
      <Panel title="Geschwindigkeit und Tage">
        <View style={styles.row}>
          <RO label={`Werkstatt (${unitLbl('m2', wt)})`} value={fmtN(1500.5)} style={styles.half} />
          <RO label="Baustelle" value="" style={styles.half} />
          <DateField label="Versanddatum" value={day} onChange={setDay} clear style={styles.half} />
          <DateField label="Rückgabedatum" value="" onChange={setDay} min="2030-05-03" style={styles.half} />
        </View>
      </Panel>
    </>
  );
}

const styles = StyleSheet.create({
  form: { gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  half: { flexBasis: '45%', flexGrow: 1 },
});
