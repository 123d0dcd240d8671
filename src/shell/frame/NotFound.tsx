import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Empty } from '@/ui/Empty';
import { useGoTo } from '../nav/useGoTo';
import { Page } from './Page';

/** An address that no screen answers to, from an old link for instance. */
export default function NotFound() {
  const goTo = useGoTo();
  return (
    <Page>
      <Empty
        icon="compass"
        text={t('Bulunamadı')}
        action={<Button title={t('Ana ekrana dön')} onPress={() => goTo('/')} />}
      />
    </Page>
  );
}
