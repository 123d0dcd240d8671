import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { CompactSelect } from '@/kit/CompactSelect';
import type { Option } from '@/kit/choices';
import type { DossierCover } from '../records';

const LANGUAGES: Option[] = [
  ['de', 'DE'],
  ['tr', 'TR'],
  ['en', 'EN'],
];

type Props = {
  cover: Pick<DossierCover, 'lang' | 'scope'>;
  scopes: readonly Option[];
  onChange: (change: Partial<DossierCover>) => void;
  disabled?: boolean;
  busy?: boolean;
};

/** In which language the dossier is, and about which part of the project. */
export const DocumentChoice = ({ cover, scopes, onChange, disabled, busy }: Props) => (
  <View style={styles.fields}>
    <CompactSelect
      label={wt('kp.qd_scope')}
      value={scopes.some(([scope]) => scope === cover.scope) ? cover.scope : ''}
      options={scopes}
      disabled={disabled}
      busy={busy}
      style={styles.scope}
      onChange={scope => onChange({ scope })}
    />
    <CompactSelect
      label={wt('kp.qd_lang')}
      value={cover.lang}
      options={LANGUAGES}
      disabled={disabled}
      busy={busy}
      style={styles.lang}
      onChange={lang => onChange({ lang })}
    />
  </View>
);

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', gap: 12 },
  scope: { flex: 1 },
  lang: { width: 96 },
});
