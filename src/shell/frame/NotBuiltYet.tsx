import { t } from '@/core/texts';
import { Empty } from '@/ui/Empty';
import { menuLabelFor } from '../nav/matching';
import { useHere } from '../nav/route';
import { useSideData } from '../nav/side';
import { Page } from './Page';
import { PageHead } from './PageHead';

/** Stands in for the screens that are still to come. */
export default function NotBuiltYet() {
  const here = useHere();
  const side = useSideData(here.pid);
  return (
    <Page>
      <PageHead title={here.name === 'index' ? t('Giriş (menü)') : menuLabelFor(side, here)} />
      <Empty icon="tool" text={t('Bu ekran henüz hazır değil.')} />
    </Page>
  );
}
