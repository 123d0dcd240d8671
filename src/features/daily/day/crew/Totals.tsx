import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { type DayForm, isOver, shortHours, totalsOf } from '../dayForm';

/** The sums of a day; what doesn't add up catches the eye. */
export function Totals({ form }: { form: DayForm }) {
  const { people, hours, items, unsplit } = totalsOf(form);
  const texts = [
    wt('day.people', { n: people }),
    `${shortHours(hours)} ${wt('day.h')}`,
    wt('day.n_jobs', { n: items }),
  ];
  const wrong = [
    unsplit > 0.01 && `${wt('day.unsplit')} ${shortHours(unsplit)}`,
    Object.keys(form.work).some(worker => isOver(form, worker)) && wt('day.split_bad'),
  ];
  return (
    <TrText style={WT.cond}>
      {texts.join(' · ')}
      {wrong.map(text => text && <TrText key={text} style={styles.wrong}>{` · ${text}`}</TrText>)}
    </TrText>
  );
}

const styles = StyleSheet.create({ wrong: { color: W.red } });
