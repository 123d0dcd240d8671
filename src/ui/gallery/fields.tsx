import { useState } from 'react';
import { IconBtn } from '../Btn';
import { Input, KInput, Search } from '../Field';
import { Muted } from '../Txt';
import { TY } from '../theme';

export default function Fields() {
  const [mark, setMark] = useState('B-204');
  const [search, setSearch] = useState('Träger');
  return (
    <>
      <Input autoFocus label="Positionsnummer" value={mark} onChangeText={setMark} hint="Steht auf dem Bauteil" />
      <Input
        label="Gewicht"
        placeholder="0,00"
        keyboardType="decimal-pad"
        right={<Muted style={{ paddingRight: 12 }}>kg</Muted>}
      />
      <Input
        multiline
        label="Beschreibung der Abweichung"
        defaultValue="Die Schweißnaht am Stegblech ist auf 12 cm Länge unterbrochen und muss vor der Beschichtung ausgebessert werden."
      />
      <Input multiline placeholder="Bemerkung" />
      <Input
        label="Kennwort"
        secureTextEntry
        defaultValue="geheim"
        right={<IconBtn kind="ghost" icon="eye" a11y="Zeigen" />}
      />
      <Search value={search} onChangeText={setSearch} />
      <Search value="" onChangeText={setSearch} />
      <KInput placeholder="Ohne eigenes Aussehen" style={TY.body} />
    </>
  );
}
