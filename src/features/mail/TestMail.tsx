import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Sec } from '@/kit/Panel';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = {
  isEnabled: boolean;
  to: string;
  onEdit: (to: string) => void;
  onSend: (to: string) => Promise<void>;
};

/** Sends a copy to one address. */
export const TestMail = ({ isEnabled, to, onEdit, onSend }: Props) => (
  <Sec title={wt('mrep.pv_test')}>
    <View style={styles.column}>
      <TextField
        label={wt('mrep.pv_test_to')}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        value={to}
        onChangeText={onEdit}
      />
      <Button
        kind="pri"
        icon="send"
        title={wt('mrep.pv_test')}
        disabled={!isEnabled || !to.trim()}
        onPress={() => onSend(to.trim())}
        style={styles.button}
      />
      <TrText style={WT.cap}>{wt(isEnabled ? 'mrep.pv_test_hint' : 'mrep.pv_off')}</TrText>
    </View>
  </Sec>
);

const styles = StyleSheet.create({ column: { gap: 10 }, button: { alignSelf: 'flex-start' } });
