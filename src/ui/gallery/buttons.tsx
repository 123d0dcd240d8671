import { useState } from 'react';
import { View } from 'react-native';
import type { DialogKind } from '@/core/dialogs';
import { Btn, IconBtn } from '../Btn';
import { Chip } from '../Chip';
import { Seg } from '../Seg';
import { Label } from '../Txt';
import { C } from '../theme';

const KINDS: DialogKind[] = ['primary', 'secondary', 'danger', 'indigo', 'ghost', 'onInd'];
const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;

export default function Buttons() {
  const [result, setResult] = useState('ok');
  const [isUrgent, setUrgent] = useState(true);
  return (
    <>
      {KINDS.map(kind => (
        <View key={kind} style={[row, { backgroundColor: kind === 'onInd' ? C.ind : undefined }]}>
          <Btn kind={kind} title={kind} icon="check" />
          <Btn kind={kind} title="Aus" disabled />
          <Btn kind={kind} title="Läuft" busy />
          <IconBtn kind={kind} icon="trash-2" a11y="Löschen" />
        </View>
      ))}
      <View style={row}>
        <Btn small title="Klein" />
        <Btn small icon="refresh-cw" title="Klein mit Bild" kind="indigo" />
        <Btn small title="Klein" busy />
      </View>
      <Btn block kind="primary" icon="send" title="Qualitätsprüfung der Schweißnähte abschließen und senden" />
      <Label>Ergebnis der Prüfung</Label>
      <Seg
        value={result}
        onChange={setResult}
        options={[
          ['ok', 'In Ordnung', 'ok'],
          ['bad', 'Mangelhaft', 'red'],
          ['none', 'Nicht zutreffend'],
        ]}
      />
      <Seg
        value="bad"
        onChange={() => {}}
        options={[
          ['ok', 'Uygun', 'ok'],
          ['bad', 'Uygun değil', 'red'],
        ]}
      />
      <Seg disabled value={2} onChange={() => {}} options={[1, 2, 3, 4].map(n => [n, `KW ${n}`] as const)} />
      <View style={row}>
        <Chip label="Dringend" tone="red" on={isUrgent} onPress={() => setUrgent(!isUrgent)} />
        <Chip label="Dringend" tone="red" />
        <Chip label="Halle 3" on />
        <Chip label="Halle 4" />
        <Chip label="Aus" disabled />
        <Chip label="Korrosionsschutzbeschichtung der Hauptträger im Außenbereich" on />
      </View>
    </>
  );
}
