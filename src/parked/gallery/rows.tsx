import { useEffect } from 'react';
import { NumIn } from '@/kit/NumIn';
import { WT } from '@/kit/tables';
import { Avatar } from '@/ui/Avatar';
import { Card } from '@/ui/Card';
import { List } from '@/ui/List';
import { Pill } from '@/ui/Pill';
import { TrText } from '@/ui/TrText';
import { Muted, Txt } from '@/ui/Txt';
import { CardTable } from '../CardTable';
import { ListRow } from '../ListRow';
import { MetaList } from '../MetaList';
import { Rich } from '../Rich';
import { useInlineAsk } from '../useInlineAsk';

const press = () => {};

const LONG = 'Stützenfuß B-204 nachgeschweißt, Prüfung am Freitag durch Işık Çağlayan';

const TEXT = `Montage <b class="bad">12 Tage hinter Plan</b>, <span class="r">Stand KW 18</span><br>69 <small>% fertig</small> · <a href="/ncr.php?pid=7&amp;open=1">NCR &quot;Schweißnaht&quot;</a>`;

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
      <Card flush title="Karten">
        <CardTable
          rows={[{ id: 1 }, { id: 2 }]}
          columns={[
            { key: 'mark', title: 'Position', render: ({ id }) => <TrText style={WT.bodyB}>{`B-${id}`}</TrText> },
            { key: 'name', title: 'Bezeichnung', render: () => <TrText style={WT.text}>{LONG}</TrText> },
            { key: 'hours', title: 'Stunden', render: () => <NumIn value={8} onChange={press} /> },
          ]}
        />
        <CardTable rows={[]} columns={[]} empty="Mit diesem Filter gibt es keine Teile." />
      </Card>
      <Card title="Text des Servers">
        <Rich html={TEXT} style={WT.body} />
      </Card>
      <Card title="Angaben">
        <MetaList
          rows={[
            ['Prüfer', 'Ingrid Löwenstein'],
            ['Bemerkung', ''],
            ['Offene Mängel', 0],
            ['Stand', <Pill key="state" text="offen" />],
          ]}
        />
      </Card>
      {question}
    </>
  );
}
