import { useState } from 'react';
import { View } from 'react-native';
import { ask, confirm, say } from '@/core/dialogs';
import { Btn } from '../Btn';
import { DialogHost } from '../DialogHost';
import { Input, Search } from '../Field';
import { Overlay } from '../Overlay';
import { PhotoButtons } from '../PhotoButtons';
import { Thumbs } from '../Thumbs';
import { Txt } from '../Txt';

export default function Probe() {
  const [log, setLog] = useState<string[]>([]);
  const [open, setOpen] = useState(false);
  const [photos, setPhotos] = useState<string[]>([]);
  const [s, setS] = useState('');
  const add = (x: unknown) => setLog(old => [...old, JSON.stringify(x)]);
  return (
    <>
      <DialogHost />
      <Txt>LOG {log.join(' ')}</Txt>
      <Btn title="two" onPress={() => { say('Eins', 'Text').then(add); confirm('Zwei').then(add); }} />
      <Btn title="fail" onPress={async () => { await new Promise(r => setTimeout(r, 300)); throw new Error('kaputt'); }} />
      <Btn title="layer" onPress={() => setOpen(true)} />
      {open && (
        <Overlay color="rgba(0,0,0,.5)" onClose={() => { add('layer closed'); setOpen(false); }}>
          <View style={{ backgroundColor: 'white', padding: 20 }}><Btn title="inner" onPress={() => { say('Innen').then(add); }} /></View>
        </Overlay>
      )}
      <Btn title="long" onPress={() => ask({ title: 'Lang', msg: 'Zeile\n'.repeat(90), buttons: [{ text: 'Erste lange Auswahl', value: 1 }, { text: 'Zweite lange Auswahl', value: 2 }, { text: 'Dritte', value: '' }] }).then(add)} />
      <Search value={s} onChangeText={setS} />
      <Input label="Feld" />
      <PhotoButtons onPicked={p => { add(p.map(x => ({ ...x, uri: x.uri.slice(0, 5) }))); setPhotos(p.map(x => x.uri)); }} />
      <Thumbs uris={photos} onRemove={i => add(i)} />
    </>
  );
}
