import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { answer, bindDialogs, type DialogRequest, dismissValue } from '@/core/dialogs';
import { Btn } from './Btn';
import { Overlay } from './Overlay';
import { Txt } from './Txt';
import { C, RAD, S } from './theme';

/** Shows the questions and messages of `core/dialogs`, one at a time. It stands once, beside everything else. */
export function DialogHost() {
  const [request, setRequest] = useState<DialogRequest | null>(null);
  useEffect(() => bindDialogs(setRequest), []);
  return request && <Dialog request={request} />;
}

function Dialog({ request }: { request: DialogRequest }) {
  const { title, msg, buttons } = request;
  const { width } = useWindowDimensions();
  return (
    <Overlay color="rgba(14,8,40,0.55)" onClose={() => answer(dismissValue(request))}>
      <View role="alert" style={[styles.box, { width: Math.min(420, width - 2 * S.lg) }]}>
        <Txt v="title">{title}</Txt>
        {msg !== '' && (
          <ScrollView style={styles.message}>
            <Txt>{msg}</Txt>
          </ScrollView>
        )}
        <View style={styles.buttons}>
          {buttons.map(({ text, value, kind }, i) => (
            <Btn
              key={i}
              title={text}
              kind={kind}
              onPress={() => answer(value)}
              style={[styles.button, buttons.length > 1 && styles.sharing]}
            />
          ))}
        </View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  box: {
    maxHeight: '90%',
    gap: S.md,
    padding: S.lg,
    backgroundColor: C.pan,
    borderWidth: 1,
    borderColor: C.ln,
    borderRadius: RAD.frame,
  },
  message: { flexGrow: 0, flexShrink: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: S.sm, marginTop: S.xs },
  button: { minWidth: 110 },
  sharing: { flexGrow: 1 },
});
