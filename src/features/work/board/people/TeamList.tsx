import { StyleSheet, View } from 'react-native';
import { foldTr } from '@/core/order';
import { Check } from '@/kit/Check';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { AwPerson } from '../records';
import { lackText } from './CertWarnings';

type Props = {
  title: string;
  people: readonly AwPerson[];
  /** In place of an empty list. */
  none: string;
  search: string;
  chosen: readonly number[];
  onChange: (id: number, isOn: boolean) => void;
};

/** People to choose from, with the certificate that someone lacks. */
export function TeamList({ title, people, none, search, chosen, onChange }: Props) {
  const found = people.filter(({ n, t }) => foldTr(`${n} ${t ?? ''}`).includes(search));
  return (
    <View>
      <TrText role="heading" style={WT.h3}>
        {title}
      </TrText>
      {found.map(({ pid, n, t, w }) => (
        <View key={pid}>
          <Check label={n} sub={t || '—'} value={chosen.includes(pid)} onChange={isOn => onChange(pid, isOn)} />
          {w && <TrText style={[WT.r, styles.lack]}>{lackText(w)}</TrText>}
        </View>
      ))}
      {!people.length && <TrText style={WT.sm}>{none}</TrText>}
    </View>
  );
}

const styles = StyleSheet.create({ lack: { marginTop: -10, marginLeft: 25, marginBottom: 8, color: W.red } });
