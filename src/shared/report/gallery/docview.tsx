import { View } from 'react-native';
import DocView from '../DocView';

export default function Shown() {
  return (
    <View style={{ height: 880, margin: -16 }}>
      <DocView />
    </View>
  );
}
