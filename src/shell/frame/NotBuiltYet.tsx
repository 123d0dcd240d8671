import { View } from 'react-native';
import { Txt } from '@/ui/Txt';

export default function NotBuiltYet() {
  return (
    <View>
      <Txt>…</Txt>
    </View>
  );
}
