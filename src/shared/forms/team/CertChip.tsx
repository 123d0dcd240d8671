import { StyleSheet, View } from 'react-native';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { C, F, face, RAD } from '@/ui/theme';
import type { Certificate } from './records';

type Look = { ground: string; text: string; line: string };

const NEUTRAL: Look = { ground: C.pan, text: C.ink, line: C.ln };
const WARNING: Look = { ground: C.wbg, text: C.wtx, line: C.wln };
const BY_STATE: Record<string, Look> = {
  expired: { ground: C.redBg, text: C.red, line: C.redLn },
  soon: WARNING,
};

type Props = { c?: Certificate; name: string; miss?: boolean };

/** A certificate in the colour of its state, underlined until someone has verified it; or a required one that is missing. */
export function CertChip({ c, name, miss }: Props) {
  if (miss || !c) {
    return (
      <View style={[styles.chip, styles.missing]}>
        <WIcon name="x" size={11} color={C.red} />
        <TrText style={[styles.name, { color: C.red }]}>{name}</TrText>
      </View>
    );
  }
  const isPending = !c.verified_at;
  const look = BY_STATE[c.state ?? ''] ?? NEUTRAL;
  const { ground, line } = isPending && c.state === 'ok' ? WARNING : look;
  return (
    <View style={[styles.chip, { backgroundColor: ground, borderColor: line }, isPending && pending]}>
      {!!c.file_id && <WIcon name="clip" size={11} color={look.text} />}
      <TrText style={[styles.name, { color: look.text }]}>{name}</TrText>
    </View>
  );
}

const pending = { borderBottomWidth: 2, borderBottomColor: C.prog };

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 3,
    maxWidth: '100%',
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: RAD.tag,
  },
  missing: { borderStyle: 'dashed', borderColor: C.red },
  name: { ...face(F.sb, 12, 16, C.ink), flexShrink: 1 },
});
