import { router, useNavigation } from 'expo-router';
import { StyleSheet } from 'react-native';
import { fmtDT } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Link } from '@/kit/Link';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { replace } from '@/shell/links/go';
import { openHref } from '@/shell/links/openHref';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { type FeedbackQuery, ReplyPanel } from './ReplyPanel';
import type { FeedbackRow } from './records';
import { projectText } from './rules';

/** One message: what was written, and what becomes of it. */
export function Message({ message, query }: { message: FeedbackRow; query: FeedbackQuery }) {
  const { id, body, page, url, user_name, role_name, device, created_at, has_shot } = message;
  const navigation = useNavigation();
  const [news, tell] = useNews();

  /** Under a message that was opened from the list, the list still stands. */
  function showAll() {
    const { routes = [], index = 0 } = navigation.getState() ?? {};
    if (routes[index - 1]?.name === 'feedback') router.back();
    else replace({ pathname: '/feedback' });
  }

  return (
    <>
      <Page feedback={false}>
        <PageHead crumbs={false} title={`${t('Geri bildirim')} #${id}`}>
          <Button sm kind="ghost" icon="back" title={t('Geri bildirimler')} onPress={showAll} style={styles.back} />
        </PageHead>
        <Panel title={t('Yazılan')} bodyStyle={styles.body}>
          <TrText selectable style={WT.body}>
            {body}
          </TrText>
          <FactList>
            <Fact half label={t('Sayfa')} value={url ? undefined : page}>
              {!!url && (
                <Link onPress={() => openHref(url)} style={styles.link}>
                  {page || url}
                </Link>
              )}
            </Fact>
            <Fact half label={t('Proje')} value={projectText(message) || t('şirket')} />
            <Fact half label={t('Kişi')} value={user_name} />
            <Fact half label={t('Görev (rol)')} value={role_name} />
            <Fact half label={t('Cihaz')} value={t(device === 'phone' ? 'telefon' : 'bilgisayar')} />
            <Fact half label={t('Tarih')} value={fmtDT(created_at)} />
          </FactList>
          {has_shot && <Thumbs size={160} photos={[{ uri: photoUrl(`/api/feedback.php?a=shot&id=${id}`) }]} />}
        </Panel>
        <ReplyPanel {...{ message, query, tell }} />
      </Page>
      {news}
    </>
  );
}

const styles = StyleSheet.create({
  back: { alignSelf: 'flex-start', marginTop: 8 },
  body: { gap: 12 },
  link: { textDecorationLine: 'underline' },
});
