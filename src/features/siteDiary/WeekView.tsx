import { useMemo, useRef } from 'react';
import { type TextInput, View } from 'react-native';
import { PlaceCtx } from '@/core/frontPage';
import { unsaved } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { openSite } from '@/shell/links/openHref';
import { useKb } from '@/ui/keyboard';
import { HeadDeeds } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { DayChips } from './DayChips';
import { ExtraSheet } from './ExtraSheet';
import { HindAddSheet } from './HindAddSheet';
import { Hindrances } from './Hindrances';
import { HindView } from './HindView';
import { DiaryCtx, type DiaryHost, type Opened } from './host';
import { NoteSheet } from './NoteSheet';
import { Notes } from './Notes';
import { People } from './People';
import { PhotoAdd } from './PhotoAdd';
import { PhotoSheet } from './PhotoSheet';
import { Photos } from './Photos';
import type { DiaryDay, DiaryWeather } from './records';
import { listedDays, longDay, withWeather } from './rules';
import { SafetyEvents } from './SafetyEvents';
import { TranslationSheet } from './TranslationSheet';
import { dayInHand, useDay } from './useDay';
import { useWeatherForm } from './useWeatherForm';
import { Weather, type WeatherService } from './Weather';
import { WeekReports } from './WeekReports';
import { WeekSummary } from './WeekSummary';
import { Work } from './Work';

type Props = Omit<DiaryHost, 'day' | 'open'> & {
  /** The day that a link asks for. */
  wanted: string;
  /** Of the weather service, once it has answered. */
  weather: WeatherService & { wx?: Record<string, DiaryWeather> };
};

/** A week of the diary: one of its days, and all of them in short. */
export function WeekView({ wanted, weather, ...props }: Props) {
  const { pid, data: week } = props;
  const [opened, open, close] = usePageSheet<Opened>(`diary ${pid} ${week.yr} ${week.kw}`);
  const [chosen, setDate] = useDay(week, wanted || dayInHand(pid, week), !!opened || unsaved.read().length > 0);
  const date = (opened?.sheet === 'addHindrance' && opened.date) || chosen;
  const days = useMemo(() => withWeather(week.days, weather.wx ?? {}), [week.days, weather.wx]);
  const day = days.find(each => each.date === date) as DiaryDay;
  const host: DiaryHost = { ...props, day, open };
  const form = useWeatherForm(host);
  const choose = (next: string) => form.leave(() => setDate(next));
  const { reveal } = useKb();
  const chips = useRef<View>(null);
  const note = useRef<TextInput>(null);

  /** From the lines at the end of the page. */
  async function chooseBelow(next: string) {
    if (await choose(next)) reveal(50, chips.current);
  }

  const listed = listedDays({ ...week, days }, date);
  const openPdf = (yr: number, kw: number) => openSite(`/diary.php?pid=${pid}&yr=${yr}&kw=${kw}#pdf`);
  return (
    <PlaceCtx value={`/project_reports.php?pid=${pid}&yr=${week.yr}&kw=${week.kw}&d=${date}#sr`}>
      <DiaryCtx value={host}>
        <HeadDeeds>
          <PdfButton onPress={() => openPdf(week.yr, week.kw)} />
          {!!week.can_write && (
            <>
              <Button icon="edit" title={wt('dy.note')} onPress={() => note.current?.focus()} />
              <Button icon="cam" title={wt('dy.photo')} onPress={() => open({ sheet: 'addPhotos' })} />
            </>
          )}
        </HeadDeeds>
        {!week.can_write && (week.project.completed ? <NoteBox>{wt('dy.ro_completed')}</NoteBox> : <ReadOnlyNote />)}
        <View ref={chips}>
          <DayChips days={listed} today={week.today} shown={date} onChange={choose} />
        </View>
        <Panel flush title={longDay(day)}>
          <Weather form={form} service={weather} />
          <Work />
          <People />
          <Hindrances />
          {week.hse_read && <SafetyEvents />}
          <Sec title={wt('dy.notes')}>
            <TrText style={WT.note}>{wt('dy.notes_hint')}</TrText>
            <Notes kind="n" notes={day.notes} field={note} />
          </Sec>
          <Photos />
        </Panel>
        <WeekSummary days={listed} onDay={chooseBelow} />
        <WeekReports onPdf={openPdf} />

        {opened?.sheet === 'extra' && <ExtraSheet onClose={close} />}
        {opened?.sheet === 'note' && <NoteSheet note={opened.note} onClose={close} />}
        {opened?.sheet === 'translations' && <TranslationSheet {...opened} onClose={close} />}
        {opened?.sheet === 'addPhotos' && <PhotoAdd onClose={close} />}
        {opened?.sheet === 'photo' && <PhotoSheet key={opened.id} id={opened.id} onClose={close} />}
        {opened?.sheet === 'addHindrance' && <HindAddSheet onClose={close} />}
        {opened?.sheet === 'hindrance' && <HindView hindrance={opened.hindrance} onClose={close} />}
      </DiaryCtx>
    </PlaceCtx>
  );
}
