import { Avatar } from '../Avatar';
import { Band } from '../Band';
import { Btn } from '../Btn';
import { Card } from '../Card';
import { List, ListRow } from '../List';
import { Note } from '../Note';
import { Pill, type PillTone } from '../Pill';
import { Muted, Txt } from '../Txt';

const TONES: PillTone[] = ['open', 'prog', 'ok', 'late', 'red', 'mut', 'ind'];
const press = () => {};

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
          <ListRow id="B-204" title="Hauptträger" sub="HEB 300, 6,40 m" onPress={press} right={<Pill text="offen" />} />
          {false}
          <ListRow id="B-205" sub="Ohne Bezeichnung" onPress={press} selected />
          <ListRow
            left={<Avatar name="ibrahim Çelik" size={36} />}
            title="Verbindungsmittelaufnahmeplatte für die Fassadenunterkonstruktion, verzinkt und beschichtet"
            sub="Liegt seit drei Tagen im Lager und wartet auf die Freigabe durch die Qualitätssicherung im Werk"
            onPress={press}
            right={<Pill text="verspätet" tone="late" />}
          />
          <ListRow title="Nur zu lesen" right={<Muted>420 kg</Muted>} />
          <ListRow title="Mit Inhalt darunter" chevron>
            <Txt v="cap">Darunter</Txt>
          </ListRow>
        </List>
      </Card>
      <Card flush title="Bis zum Rand">
        <ListRow title="Erste Zeile" onPress={press} />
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
