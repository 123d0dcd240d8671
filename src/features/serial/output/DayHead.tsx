import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { type Step, useUnsavedSteps } from './useDayDraft';

const STEPS: Record<Step, string> = { work: 'p5.ser.flow1', puantaj: 'p5.ser.flow2' };

/** The two steps in which a day is booked, and the day. */
export function DayHead({ host, step }: { host: SeriesHost; step: Step }) {
  const { sid, data: boot, go } = host;
  const date = boot.date ?? '';
  const places = useUnsavedSteps(sid).filter(place => place !== `${date} ${step}`);
  return (
    <>
      <SegTabs
        full
        options={Object.entries(STEPS).map(([key, text], i) => [key as Step, `${i + 1} · ${wt(text)}`])}
        value={step}
        onChange={next => go(next, { d: date })}
      />
      <DateField past label={boot.sp.location_name ?? ''} value={date} onChange={d => go(step, { d })} />
      <DayLinks
        title={wt('p5.ser.unsaved')}
        links={[...places].sort().map(place => {
          const [d = '', other] = place.split(' ') as [string, Step];
          return { title: dotted(fmtDM(d), wt(STEPS[other])), open: () => go(other, { d }) };
        })}
      />
    </>
  );
}

type DayLinksProps = { title: string; links: { title: string; open: () => void }[] };

/** Days that still wait for something. */
export const DayLinks = ({ title, links }: DayLinksProps) =>
  links.length > 0 && (
    <View style={styles.box}>
      <TrText style={[WT.bodyB, styles.title]}>{title}</TrText>
      <Row>
        {links.map(link => (
          <Button key={link.title} title={link.title} onPress={link.open} />
        ))}
      </Row>
    </View>
  );

const styles = StyleSheet.create({
  box: {
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: W.redLn,
    borderRadius: W.r.ctl,
    backgroundColor: W.redBg,
  },
  title: { color: W.red },
});
