import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { Panel } from '@/kit/Panel';
import type { DossierSummary } from './records';

type Props = {
  summary: DossierSummary;
  chosen: string[];
  /** Missing for who may only read. */
  onChange?: (key: string, isChosen: boolean) => void;
};

/** Which sections go into the dossier, in its order. */
export const ContentsPanel = ({ summary: { secs, cnt }, chosen, onChange }: Props) => (
  <Panel title={wt('kp.qd_toc')} lead={wt('kp.qd_toc_p')} bodyStyle={styles.sections}>
    {Object.entries(secs).map(([key, label]) => (
      <Check
        key={key}
        label={label}
        sub={cnt[key]}
        value={chosen.includes(key)}
        disabled={!onChange}
        onChange={isOn => onChange?.(key, isOn)}
      />
    ))}
  </Panel>
);

const styles = StyleSheet.create({ sections: { paddingVertical: 4 } });
