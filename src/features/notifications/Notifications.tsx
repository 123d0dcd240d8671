import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { addDays, fmtD, today } from '@/core/dates';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { openRoute } from '@/shell/nav/notifications';
import { setUnread, useUnread } from '@/shell/nav/unread';
import { TrText } from '@/ui/TrText';
import { DevicePush } from './DevicePush';
import { NotificationRow } from './NotificationRow';
import { Prefs } from './Prefs';
import { type Notification, type NotificationPage, readPage } from './records';

const askPage = (before = '') => api<NotificationPage>(`/api/notify.php?a=list${before}`).then(readPage);

const allRead = (page: NotificationPage) => ({ ...page, items: page.items.map(each => ({ ...each, read: true })) });

/** What the user has been told, and what he wants to be told. */
export default function Notifications() {
  const unread = useUnread();
  const query = useData(
    async () => {
      const page = await askPage();
      setUnread(page.unread);
      return page;
    },
    [],
    { offline: 'notifications' },
  );

  function open(pressed: Notification) {
    const { id, read, route, url, pid } = pressed;
    if (!read) {
      query.setData(page => {
        const now = page ?? { items: [], more: false, unread: 0 };
        return { ...now, items: now.items.map(each => (each.id === id ? { ...each, read: true } : each)) };
      });
      api('/api/notify.php?a=read', { ids: [id] }).then(
        reply => setUnread(reply.unread),
        () => {},
      );
    }
    if (route && route !== '/notifications') openRoute(route, pid);
    else if (url) openHref(url);
  }

  async function readAll() {
    const reply = await query.change(() => api('/api/notify.php?a=read', { all: 1 }), allRead);
    setUnread(reply?.unread);
  }

  /** A refresh may have come first: then the older page follows no more on what is shown. */
  const loadOlder = (last?: number) =>
    query.change(
      () => askPage(`&before=${last}`),
      (page, { items, more }) =>
        page.items.at(-1)?.id === last ? { ...page, items: [...page.items, ...items], more } : page,
    );

  async function sendTest() {
    await api('/api/notify.php?a=test', {});
    await query.reload();
  }

  return (
    <DataPage q={query} head={<PageHead crumbs={false} title={t('Bildirimler')} />}>
      {({ items, more }) => (
        <>
          <View style={styles.bar}>
            <TrText style={[WT.note, styles.count]}>
              {unread ? t('{n} okunmamış', { n: unread }) : t('Hepsi okundu')}
            </TrText>
            {unread > 0 && <Button sm kind="ghost" icon="check" title={t('Tümünü okundu say')} onPress={readAll} />}
          </View>
          {!items.length && (
            <Panel title={t('Henüz bildirim yok')}>
              <TrText style={WT.note}>
                {t(
                  'Sohbet mesajları, size atanan görev ve denetimler, geciken görevleriniz ve onay bekleyen günlük kayıtlar burada görünür.',
                )}
              </TrText>
            </Panel>
          )}
          {byDay(items).map(([day, own]) => (
            <View key={`${day} ${own[0]?.id}`} style={styles.day}>
              <TrText accessibilityRole="header" style={WT.h3}>
                {dayName(day)}
              </TrText>
              <Panel flush>
                {own.map((each, i) => (
                  <NotificationRow key={each.id} notification={each} isFirst={i === 0} onPress={open} />
                ))}
              </Panel>
            </View>
          ))}
          {more && items.length > 0 && (
            <Button icon="chev-down" title={t('Daha eski bildirimler')} onPress={() => loadOlder(items.at(-1)?.id)} />
          )}
          <Panel title={t('Bu cihaz')}>
            <View style={styles.device}>
              <DevicePush />
              <Button icon="send" title={t('Deneme bildirimi gönder')} onPress={sendTest} />
            </View>
          </Panel>
          <Panel title={t('Hangi bildirimler gelsin')}>
            <NoteBox>{t('Kapattığınız tür ne listede ne telefonda görünür.')}</NoteBox>
            <Prefs onChange={query.reload} />
          </Panel>
        </>
      )}
    </DataPage>
  );
}

/** Days that follow one another, as the server has put them. */
function byDay(items: readonly Notification[]) {
  const days: [string, Notification[]][] = [];
  for (const each of items) {
    const day = each.created_at.slice(0, 10);
    const last = days.at(-1);
    if (last?.[0] === day) last[1].push(each);
    else days.push([day, [each]]);
  }
  return days;
}

const dayName = (day: string) => (day === today() ? t('Bugün') : day === addDays(today(), -1) ? t('Dün') : fmtD(day));

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, minHeight: 44 },
  count: { flexGrow: 1 },
  day: { gap: 6 },
  device: { gap: 12 },
});
