import { useState } from 'react';
import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { F } from '@/ui/theme';
import { newPassword } from './password';

type Props = {
  label: string;
  hint?: string;
  /** Lives in the state of its form: never in a draft, which the phone keeps. */
  value: string;
  onChange: (value: string) => void;
};

/** A password for somebody else: it can be made, and read, to be passed on. */
export function PasswordField({ label, hint, value, onChange }: Props) {
  const [isShown, setShown] = useState(false);

  function make() {
    onChange(newPassword());
    setShown(true);
  }

  return (
    <View style={{ gap: 8 }}>
      <TextField
        label={label}
        hint={hint}
        value={value}
        onChangeText={onChange}
        secureTextEntry={!isShown}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="new-password"
        inputStyle={isShown && { fontFamily: F.m }}
      />
      <Row>
        <Button sm title={wt('usr.pw_gen')} onPress={make} />
        <Button
          sm
          kind="ghost"
          title={wt(isShown ? 'usr.pw_hide' : 'usr.pw_show')}
          onPress={() => setShown(!isShown)}
        />
      </Row>
    </View>
  );
}
