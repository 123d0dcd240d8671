import type { Context } from 'hono';
import type { DiaryDay, DiaryNote } from '@/features/siteDiary/records';
import { reportPhotos, reportTable } from '@/shared/report/reportBody';
import { isForClient, notices, wordsOf } from '../claims/notices';
import { textsOf } from '../claims/paperBodies';
import { addDays } from '../days';
import { docPage } from '../pages';
import { type Env, projectId } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { speech } from '../words';
import { mondayAsked, serviceWeather, weekReply } from './week';

/** The week as the client gets it, in his language. */
export function printed(c: Context<Env>, mon = mondayAsked(c)) {
  const week = weekReply(c, mon);
  const service = serviceWeather(c, mon);
  const lang = week.client?.lang ?? 'de';
  const { date, figure } = speech(lang);
  const text = (key: string) => textIn(lang, `dy.${key}`);
  const all = notices(c.var.state, projectId(c)).filter(isForClient);

  function skyOn({ date: day, wx }: DiaryDay) {
    const noon = (wx ?? service[day])?.slots[1];
    if (!noon) return undefined;
    const sky = text(`wx.${noon.s}`);
    const degrees = Number(noon.c);
    return noon.c == null ? sky : `${sky}, ${figure(degrees, Number.isInteger(degrees) ? 0 : 1)} °C`;
  }
  const read = ({ at, src, body, tr }: DiaryNote) => `${at} ${src === lang ? body : tr[lang] || body}`;

  /** What there is to say of a day, without what is internal. */
  function linesOf({ extra, expl, notes, hind, work, work_print }: DiaryDay) {
    const others = extra.map(({ n, c: count }) => (count > 1 ? `${n} (${count})` : n)).join(', ');
    return [
      ...[...expl, ...notes].filter(({ internal }) => !internal).map(read),
      ...hind.flatMap(({ id }) => {
        const notice = all.find(each => each.id === id);
        return notice ? `${notice.no} · ${text(`cat.${notice.category}`)}: ${wordsOf(notice, lang).what}` : [];
      }),
      others && `${text('extra')}: ${others}`,
      ...(work_print ? work.map(({ part, desc, step }) => `${part} ${desc ?? ''} – ${text(`st.${step}`)}`) : []),
    ].filter(Boolean);
  }

  const days = week.days.filter(day => Number(day.n) || day.photos.length || linesOf(day).length);
  const photos = days.flatMap(day => day.photos.filter(({ pdf }) => pdf).map(photo => ({ ...photo, day: day.date })));
  return docPage(c, {
    lang,
    title: text('title'),
    sub: `${date(mon)} – ${date(addDays(mon, 6))}`,
    html:
      reportTable({
        columns: [
          { head: text('p_day'), width: '24%' },
          { head: text('wx_h'), width: '36%' },
          { head: text('c_pers'), look: 'n' },
          { head: text('c_fin'), look: 'n' },
        ],
        rows: days.map(day => [date(day.date), skyOn(day), day.n ?? 0, `${figure(Number(day.kg[2] ?? 0))} kg`]),
      }) +
      textsOf(days.map(day => [date(day.date), linesOf(day).join('\n')])) +
      reportPhotos(
        photos.map(({ url, caption, day, at }) => ({
          src: url,
          caption: [`${date(day)} ${at}`, caption].filter(Boolean).join(' · '),
        })),
      ),
  });
}
