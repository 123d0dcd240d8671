import { useEffect } from 'react';
import { Avatar } from '@/ui/Avatar';
import { Card } from '@/ui/Card';
import { List } from '@/ui/List';
import { Pill } from '@/ui/Pill';
import { Muted, Txt } from '@/ui/Txt';
import { ListRow } from '../ListRow';
import { useInlineAsk } from '../useInlineAsk';

const press = () => {};

export default function Rows() {
  const [question, ask] = useInlineAsk();
  useEffect(() => {
    ask('Zertifikat löschen?', 'EN ISO 9606-1 · 135 (MAG), gültig bis 11.03.2032', 'Löschen');
  }, []);
  return (
    <>
      <Card title="Bauteile" sub="Halle 3, 12 Stück">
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
      {question}
    </>
  );
}
