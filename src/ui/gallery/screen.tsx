import { View } from 'react-native';
import { Band } from '../Band';
import { Btn } from '../Btn';
import { Card } from '../Card';
import { Input } from '../Field';
import { Screen } from '../Screen';

export default function ScreenFrame() {
  const footer = (
    <>
      <Btn title="Abbrechen" style={{ flex: 1 }} />
      <Btn kind="primary" title="Speichern" style={{ flex: 1 }} />
    </>
  );
  return (
    <View style={{ height: 700, margin: -16 }}>
      <Screen band={<Band kicker="Halle 3" title="Neue Abweichung" />} footer={footer} onRefresh={() => {}}>
        <Card title="Bauteil">
          <Input label="Positionsnummer" />
          <Input multiline label="Was ist aufgefallen?" />
        </Card>
        <Card title="Ort" />
        <Card title="Termin" />
        <Card title="Zuständig" />
      </Screen>
    </View>
  );
}
