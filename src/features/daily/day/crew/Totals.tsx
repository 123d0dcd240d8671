import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { type DayForm, hh, totalsOf } from '../dayForm';

/** The sums of a day; hours that stand on no item catch the eye. */
export function Totals({ form }: { form: DayForm }) {
  const { people, hours, items, unsplit } = totalsOf(form);
  const texts = [`${people} ${wt('day.t_people')}`, `${hh(hours)} ${wt('day.h')}`, `${items} ${wt('day.t_jobs')}`];
  return (
    <TrText style={WT.cond}>
      {texts.join(' · ')}
      {unsplit > 0.01 && <TrText style={styles.unsplit}>{` · ${wt('day.unsplit')} ${hh(unsplit)}`}</TrText>}
    </TrText>
  );
}

const styles = StyleSheet.create({ unsplit: { color: W.red } });
