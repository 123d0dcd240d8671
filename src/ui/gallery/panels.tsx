import { Band } from '../Band';
import { Btn } from '../Btn';
import { Card } from '../Card';
import { List } from '../List';
import { Note } from '../Note';
import { Pill, type PillTone } from '../Pill';
import { Txt } from '../Txt';

const TONES: PillTone[] = ['open', 'prog', 'ok', 'late', 'red', 'mut', 'ind'];

export default function Panels() {
  return (
    <>
      <Band
        kicker="Prüfung 12 · iş güvenliği"
        title="Bürogebäude Fußgängerüberführung Königstraße"
        sub="Prüfer: Yağmur Öztürk-Schönhausen"
        right={<Btn kind="onInd" icon="printer" a11y="Drucken" />}
      />
      <Card title="Bauteile" sub="Halle 3, 12 Stück" right={<Btn small icon="plus" title="Neu" />}>
        <List>
          <Txt>B-204 Hauptträger</Txt>
          {false}
          <Txt>B-205 Nebenträger</Txt>
        </List>
      </Card>
      <Card>
        {TONES.map(tone => (
          <Pill key={tone} tone={tone} text={`${tone}: işlemde`} />
        ))}
      </Card>
      <Note>Die Fotos werden gesendet, sobald das Telefon wieder eine Verbindung zum Server hat.</Note>
    </>
  );
}
