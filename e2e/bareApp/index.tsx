import { Text } from 'react-native';

/** The least that the frame can show: what the app takes longer than this is its own doing. */
export default function Bare() {
  return <Text>Bare</Text>;
}
