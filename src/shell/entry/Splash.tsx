import { ActivityIndicator, StatusBar, StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { MENU } from '@/ui/theme';

export function Splash() {
  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <TrText style={styles.name}>TAVIK</TrText>
      <ActivityIndicator color="#fff" />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, backgroundColor: MENU.bg },
  // The app's own fonts may not be there yet.
  name: { fontSize: 24, fontWeight: 'bold', letterSpacing: 3, color: '#fff' },
});
