import { View } from 'react-native';
import { keysOf } from '@/core/keys';
import { TrText } from '@/ui/TrText';
import { MIcon } from '../MIcon';
import { M_ICONS } from '../mIcons';
import { W, WT } from '../tables';
import { WIcon } from '../WIcon';
import { W_ICONS } from '../wIcons';

export default function Icons() {
  return (
    <>
      <TrText style={WT.h2}>WIcon</TrText>
      <View style={table}>
        {keysOf(W_ICONS).map(name => (
          <View key={name} style={cell}>
            <WIcon name={name} />
            <WIcon name={name} size={40} />
            <TrText style={WT.cap}>{name}</TrText>
          </View>
        ))}
      </View>
      <TrText style={WT.h2}>MIcon</TrText>
      <View style={table}>
        {Object.keys(M_ICONS).map(name => (
          <View key={name} style={cell}>
            <MIcon name={name} />
            <MIcon name={name} size={40} acc={W.red} />
            <TrText style={WT.cap}>{name}</TrText>
          </View>
        ))}
      </View>
    </>
  );
}

const table = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;
const cell = { width: 69, alignItems: 'center', gap: 4 } as const;
