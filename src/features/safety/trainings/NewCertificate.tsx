import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { shortType } from '@/features/people/certs/rules';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { HseListReply } from '../records';

type Props = {
  set: HseListReply;
  code: string;
  /** What the training was to bring before. */
  stored?: string | null;
  isPlanned: boolean;
  /** How many people get it. */
  count: number;
  isNew: boolean;
  isAgreed: boolean;
  onAgree: (isAgreed: boolean) => void;
  onChange: (code: string) => void;
};

/** The certificate that a training brings. It is written for everybody at once, and so needs a yes of its own. */
export function NewCertificate({ set, code, stored, isPlanned, count, isNew, isAgreed, onAgree, onChange }: Props) {
  const types = set.cert_types.filter(type => !type.off || type.code === stored);
  const months = set.cert_types.find(type => type.code === code)?.months;
  const validity = months ? wt('hse.tr_cert_m', { m: months }) : wt('hse.tr_cert_unl');
  return (
    <>
      <Select
        label={wt('hse.tr_cert')}
        hint={wt('hse.tr_cert_hint')}
        value={code}
        options={[['', wt('hse.tr_cert_none')], ...types.map((type): Option => [type.code, type.name])]}
        placeholder={code}
        onChange={onChange}
      />
      {isNew && (
        <View style={styles.warning}>
          <TrText style={[WT.text, styles.text]}>
            {wt(isPlanned ? 'hse.tr_cert_warn_p' : 'hse.tr_cert_warn', {
              n: count,
              c: shortType(set.cert_types, code),
              v: validity,
            })}
          </TrText>
          <Check label={wt('hse.tr_cert_ok')} value={isAgreed} onChange={onAgree} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  warning: {
    gap: 8,
    padding: 10,
    borderWidth: 1,
    borderColor: W.soonLn,
    borderRadius: W.r.ctl,
    backgroundColor: W.soonBg,
  },
  text: { color: W.soon },
});
