import { View } from 'react-native';
import { Avatar } from '../Avatar';
import { Photo } from '../Photo';
import { PhotoButtons } from '../PhotoButtons';
import { Thumbs } from '../Thumbs';
import { C } from '../theme';

const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 30"><path fill="#8fa3b5" d="M0 0h40v30H0z"/><path fill="#7c3a24" d="M0 8h40v4H0zm0 12h40v4H0zm16-8h8v8h-8z"/></svg>`;
const beam = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
const onRemove = () => {};
const row = { flexDirection: 'row', gap: 12 } as const;

export default function Pictures() {
  return (
    <>
      <View style={row}>
        <Avatar name="ibrahim çelik usta" />
        <Avatar name="Yağmur Öztürk" size={48} bg={C.ind} fg={C.onInd} />
        <Avatar size={48} />
        <Avatar name="Nicht Ladbar" uri="/missing.png" size={64} />
      </View>
      <View style={row}>
        <Photo uri={beam} w={160} h={120} onPress={() => {}} />
        <Photo uri="/missing.png" w={104} h={78} />
      </View>
      <PhotoButtons onPicked={() => {}} />
      <PhotoButtons onPicked={() => {}} busy />
      <Thumbs photos={[{ uri: beam }, { uri: beam }, { uri: '/missing.png' }]} />
      <Thumbs
        size={104}
        photos={[
          { uri: beam, caption: '03.05.2030 · Yağmur' },
          { uri: beam, caption: '04.05.2030', onRemove },
          { uri: beam, isWaiting: true, onRemove },
          { uri: beam, onRemove: () => new Promise(() => {}) },
        ]}
      />
    </>
  );
}
