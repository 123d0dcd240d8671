import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Check } from '@/shell/kit/Check';
import { Panel } from '@/shell/kit/Panel';
import type { DossierSummary } from './records';

type Props = {
  summary: DossierSummary;
  chosen: string[];
  /** Missing for who may only read. */
  onChange?: (sections: string[]) => void;
};

/** Which sections go into the dossier, in its order. */
export function ContentsPanel({ summary: { secs, cnt }, chosen, onChange }: Props) {
  const choose = (key: string, isOn: boolean) =>
    onChange?.(Object.keys(secs).filter(each => (each === key ? isOn : chosen.includes(each))));
  return (
    <Panel title={wt('kp.qd_toc')} lead={wt('kp.qd_toc_p')} bodyStyle={styles.sections}>
      {Object.entries(secs).map(([key, label]) => (
        <Check
          key={key}
          label={label}
          sub={cnt[key]}
          value={chosen.includes(key)}
          disabled={!onChange}
          onChange={isOn => choose(key, isOn)}
        />
      ))}
    </Panel>
  );
}

const styles = StyleSheet.create({ sections: { paddingVertical: 4 } });
