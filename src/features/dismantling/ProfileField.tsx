import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { findProfile, suggestProfiles } from '@/features/library/profiles';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { perMetre } from './rules';

type Props = { value: string; onChange: (profile: string) => void };

/** A profile as people write it, what the library takes it for, and sizes that begin so. */
export function ProfileField({ value, onChange }: Props) {
  const size = findProfile(value);
  const others = suggestProfiles(value).filter(({ name }) => name !== size?.name);
  const isUnknown = !size && !others.length;
  const hint = size
    ? wt(size.family === 'PL' ? 'dm.lib_plate' : 'dm.lib_ok', { n: size.name, kg: perMetre(size.kg) })
    : wt(isUnknown ? 'dm.undef' : 'dm.pick');
  return (
    <>
      <TextField
        label={wt('dm.f_prof')}
        placeholder={wt('dm.f_prof_ph')}
        maxLength={80}
        autoCapitalize="characters"
        autoCorrect={false}
        value={value}
        onChangeText={onChange}
      />
      {!!value.trim() && (
        <TrText aria-live="polite" style={[WT.note, isUnknown && styles.unknown]}>
          {hint}
        </TrText>
      )}
      {others.length > 0 && (
        <Row>
          {others.map(({ name, kg }) => (
            <Button key={name} title={`${name}  ${perMetre(kg)} kg/m`} onPress={() => onChange(name)} />
          ))}
        </Row>
      )}
    </>
  );
}

const styles = StyleSheet.create({ unknown: { fontFamily: F.sb, color: W.red } });
