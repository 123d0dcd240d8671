import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import { FoldSec } from '@/kit/Fold';
import { Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { Err } from '@/ui/Err';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { useDiary } from './host';
import type { DiaryWeatherSlot } from './records';
import { CONDITIONS, isBadWeather, slotText, weatherHint, weatherText } from './rules';
import type { SlotForm, WeatherForm } from './useWeatherForm';

/** What became of asking it. */
export type WeatherService = { err: string; reload: () => unknown };

type Props = { form: WeatherForm; service: WeatherService & { wx?: object } };

export function Weather({ form, service }: Props) {
  const { data: week, day, look, send, tell } = useDiary();
  const { address } = week.project;
  const { date, wx } = day;

  /** Gives the day back to the weather service. */
  async function reset() {
    await asSeen({
      shown: week,
      look,
      read({ days }) {
        const now = days.find(each => each.date === date);
        return now ? { own: now.wx?.manual ? now.wx.slots : null } : {};
      },
      wanted: { own: null },
      send: () => send('wx_reset', { day: date }),
    });
    tell(wt('dy.wx_reset_ok'));
  }

  const title = wt('dy.wx_h');
  const source = <TrText style={WT.note}>{address ? wt('dy.wx_src', { a: address }) : wt('dy.wx_noaddr')}</TrText>;
  const change =
    !!week.can_write &&
    (wx?.manual ? (
      <Button sm kind="ghost" title={wt('dy.wx_reset')} onPress={reset} />
    ) : (
      <Button sm kind="ghost" title={wt('dy.wx_edit')} onPress={form.begin} />
    ));
  if (wx?.slots.length && !form.isEditing) {
    return (
      <FoldSec title={title} sum={weatherText(wx.slots)} startsOpen={!week.can_write}>
        {source}
        <View style={styles.slots}>
          {wx.slots.map(slot => (
            <Slot key={slot.t} slot={slot} />
          ))}
        </View>
        {wx.manual && <TrText style={WT.note}>{wt('dy.wx_manual')}</TrText>}
        {change && <Row>{change}</Row>}
      </FoldSec>
    );
  }
  return (
    <Sec title={title} right={!form.isEditing && change}>
      <View style={styles.body}>
        {source}
        {form.isEditing ? (
          <>
            {form.slots.map((slot, i) => (
              <SlotFields key={i} slot={slot} onChange={next => form.editSlot(i, next)} />
            ))}
            <NewerNote text={form.newer?.map(slotLine).join('; ')} onDrop={form.cancel} />
            <Row>
              <Button title={wt('common.cancel')} onPress={form.cancel} />
              <Button kind="pri" title={wt('common.save')} onPress={form.save} />
            </Row>
          </>
        ) : service.err && address && date <= week.today ? (
          <Err text={service.err} onRetry={service.reload} />
        ) : (
          <TrText style={WT.text}>{weatherHint(week, date, !!service.wx)}</TrText>
        )}
      </View>
    </Sec>
  );
}

const slotLine = (slot: DiaryWeatherSlot) => dotted(slot.t, wt(`dy.wx.${slot.s}`), slotText(slot));

function Slot({ slot }: { slot: DiaryWeatherSlot }) {
  const isBad = isBadWeather(slot);
  return (
    <View style={[styles.slot, isBad && styles.badSlot]}>
      <TrText style={WT.cap}>{slot.t}</TrText>
      <TrText style={[WT.bodyB, isBad && styles.bad]}>{wt(`dy.wx.${slot.s}`)}</TrText>
      <TrText style={WT.cap}>{slotText(slot)}</TrText>
    </View>
  );
}

function SlotFields({ slot, onChange }: { slot: SlotForm; onChange: (change: Partial<SlotForm>) => void }) {
  const { t, s, c, w, p } = slot;
  const figure = { style: styles.third, maxLength: 6, selectTextOnFocus: true } as const;
  return (
    <View style={styles.fields}>
      <CompactSelect
        label={t}
        value={s}
        options={CONDITIONS.map(each => [each, wt(`dy.wx.${each}`)])}
        onChange={next => onChange({ s: next })}
      />
      <View style={styles.figures}>
        <TextField
          {...figure}
          label="°C"
          accessibilityLabel={`${t} °C`}
          keyboardType="numbers-and-punctuation"
          value={c}
          onChangeText={next => onChange({ c: next })}
        />
        <TextField
          {...figure}
          label={wt('dy.wind_u')}
          accessibilityLabel={`${t} ${wt('dy.wind_u')}`}
          keyboardType="number-pad"
          value={w}
          onChangeText={next => onChange({ w: next })}
        />
        <TextField
          {...figure}
          label="mm"
          accessibilityLabel={`${t} mm`}
          keyboardType="decimal-pad"
          value={p}
          onChangeText={next => onChange({ p: next })}
        />
      </View>
    </View>
  );
}

const box = { borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, padding: 10 } as const;

const styles = StyleSheet.create({
  body: { gap: 10 },
  slots: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  slot: { ...box, flexGrow: 1, flexBasis: 96, gap: 2 },
  badSlot: { borderColor: W.redLn },
  bad: { fontFamily: F.sb, color: W.red },
  fields: { ...box, gap: 8 },
  figures: { flexDirection: 'row', gap: 8 },
  third: { flex: 1 },
});
